import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { workspaceApi } from '@/features/workspace/service';
import { setIsSidePanVisible } from '@/features/workspace/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import type { ArticleResponse } from '@/records/articles/types';
import { createLoadTurns } from '@/store/createLoadTurns';

/** The article that a widget of heards shows beside its list. The last press wins. */
export function useHeardArticle(isActive: boolean) {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const [takeTurn] = useState(createLoadTurns);
  const [paneContent, setPaneContent] = useState<ArticleResponse>();

  const [wasScreenReaderOn, setWasScreenReaderOn] = useState(isScreenReaderOn);
  if (wasScreenReaderOn !== isScreenReaderOn) {
    setWasScreenReaderOn(isScreenReaderOn);
    setPaneContent(undefined);
  }

  // The workspace keeps the screen reader inside an open pane.
  const holdsReader = isScreenReaderOn && isActive && paneContent !== undefined;
  useEffect(() => {
    if (!holdsReader) return;
    dispatch(setIsSidePanVisible(true));
    return () => void dispatch(setIsSidePanVisible(false));
  }, [holdsReader, dispatch]);

  return {
    paneContent,
    /**
     * Returns the article when it is shown. If it could not be loaded or has no text, nothing
     * changes.
     */
    async openPane(id: string, geography?: string[]) {
      const isNewest = takeTurn('pane');
      const article = await workspaceApi.getArticle(id).catch(() => undefined);
      if (!article?.Body || !isNewest()) return undefined;
      setPaneContent(article.Geography?.length ? article : { ...article, Geography: geography });
      return article;
    },
    onPanelClose() {
      takeTurn('pane');
      setPaneContent(undefined);
    },
  };
}
