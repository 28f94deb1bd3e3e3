import { useSelector } from 'react-redux';

import { BookmarkIcon, type BookmarkIconProps } from '@/components/buttons/BookmarkIcon';
import { useLasting } from '@/hooks/useLasting';
import type { BottomOffset } from '@/theme/metrics';

import { getArticleMark, type MarkedArticle, type MarksRoot } from '../selectors';
import { useAddBookmark } from '../useAddBookmark';

type ArticleBookmarkProps = Pick<BookmarkIconProps, 'size' | 'hitSlop' | 'style'> & {
  article: MarkedArticle;
  /** Where the article is shown, for the usage events. */
  location?: string;
  location_name?: string;
  notificationPosition?: BottomOffset;
  /** What screen readers call the article; its headline unless given. */
  title?: string;
  testId?: string;
};

/** The mark changes at once. Only when saving takes longer than this does it show a loader. */
const PATIENCE_MS = 800;

/** The mark of an article in the user's lists. A press saves the article, or removes it. */
export function ArticleBookmark({
  article,
  location,
  location_name,
  notificationPosition,
  title = article.Headline,
  testId = 'bookmark-button',
  ...icon
}: ArticleBookmarkProps) {
  const getMark = getArticleMark(article);
  const isActive = useSelector((state: MarksRoot) => getMark(state).active);
  const isSaving = useSelector((state: MarksRoot) => getMark(state).isLoading);
  const isSlow = useLasting(isSaving, PATIENCE_MS);
  const { onAddBookmark } = useAddBookmark();

  return (
    <BookmarkIcon
      {...icon}
      isActive={isActive}
      isLoading={isSlow}
      onPress={() => onAddBookmark(article, notificationPosition, location, location_name)}
      testId={testId}
      title={title}
    />
  );
}
