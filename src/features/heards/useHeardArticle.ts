import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { workspaceApi } from '@/features/workspace/service';
import { setIsSidePanVisible } from '@/features/workspace/slice';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import type { ArticleResponse } from '@/records/articles/types';
import { createNewestCheck } from '@/store/createNewestCheck';

/** What stands beside the heards: the article of one, or else a loader or the way to try again. */
export type HeardPane = { article?: ArticleResponse; error?: unknown; onRetry?: () => void };

/** The article that a widget of heards shows beside its list. The last press wins. */
export function useHeardArticle(isActive: boolean) {
  const dispatch = useDispatch();
  const [isScreenReaderOn] = useAccessibility();
  const [beginLoad] = useState(createNewestCheck);
  const [pane, setPane] = useState<HeardPane>();

  const [wasScreenReaderOn, setWasScreenReaderOn] = useState(isScreenReaderOn);
  if (wasScreenReaderOn !== isScreenReaderOn) {
    setWasScreenReaderOn(isScreenReaderOn);
    setPane(undefined);
  }

  // The workspace keeps the screen reader inside an open pane.
  const holdsReader = isScreenReaderOn && isActive && pane !== undefined;
  useEffect(() => {
    if (!holdsReader) return;
    dispatch(setIsSidePanVisible(true));
    return () => void dispatch(setIsSidePanVisible(false));
  }, [holdsReader, dispatch]);

  async function openPane(id: string, geography?: string[]): Promise<ArticleResponse | undefined> {
    const isNewest = beginLoad('pane');
    setPane({});
    try {
      const article = await workspaceApi.getArticle(id);
      if (!isNewest()) return undefined;
      setPane({
        article: article.Geography?.length ? article : { ...article, Geography: geography },
      });
      return article;
    } catch (error) {
      if (isNewest()) setPane({ error, onRetry: () => void openPane(id, geography) });
      return undefined;
    }
  }

  return {
    pane,
    /** Returns the article when it is shown. */
    openPane,
    onPanelClose() {
      beginLoad('pane');
      setPane(undefined);
    },
  };
}
