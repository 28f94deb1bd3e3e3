import { use, useEffect } from 'react';
import { useStore } from 'react-redux';

import { type ArticleViewModel, NewsDetailsSourceType } from '@/features/article/types';
import { type AudibleRoot, audible } from '@/features/audible/selectors';
import { play, type PlaylistItem, rewind } from '@/features/audible/slice';
import { t } from '@/i18n/t';
import { getSpokenText } from '@/records/articles/newsItemSummary';
import { joinSentences } from '@/utils/htmlText';

import { NewsDetailsBottomSheetContext } from '../sheets/NewsDetailsBottomSheetContext';

type ReadOutText = {
  article: Pick<
    ArticleViewModel,
    'id' | 'author' | 'highlightedContent' | 'isTabular' | 'body' | 'language'
  >;
  headline: string;
  infoLine: string;
  /** Only the current page shows its key points. */
  isActive: boolean;
};

/** The text that is read aloud for an article. */
export function getReadOutText({ article, headline, infoLine, isActive }: ReadOutText): string {
  const { author, highlightedContent, isTabular, body } = article;
  const names = author.map(([name]) => name).join(', ');
  const authors = names && `  ${t('share.author')} ${names}`;
  const keyPoints = isActive && !isTabular ? getSpokenText(highlightedContent) : '';
  const text = getSpokenText(isTabular ? `<pre>${body}</pre>` : body);
  return joinSentences([headline, `${infoLine}${authors}`, keyPoints, text]);
}

/**
 * Replaces the entry with the same id and returns the old one, or adds the entry. Pages can be
 * ready in any order, but are read aloud in that of their list.
 */
export function writeEntry(
  playlist: PlaylistItem[],
  entry: PlaylistItem,
  order: readonly string[],
): PlaylistItem | undefined {
  const known = playlist.findIndex(({ id }) => id === entry.id);
  if (known !== -1) return playlist.splice(known, 1, entry)[0];
  const place = order.indexOf(entry.id);
  const following = playlist.findIndex(({ id }) => order.indexOf(id) > place);
  playlist.splice(place === -1 || following === -1 ? playlist.length : following, 0, entry);
  return undefined;
}

type ReadOutEntry = ReadOutText & {
  /** The id of the page, under which its article is read in every language. */
  id: string;
  /** Whether the page is completely loaded. */
  isReady: boolean;
  /** The ids of the list in which the article stands. */
  order: readonly string[];
};

/**
 * Keeps the entry of a page in the playlist of its sheet up to date, and returns the playlist. The
 * voice follows the page: to its text when that was late, and to the language that is chosen.
 */
export function useReadOutEntry({ id, isReady, order, ...parts }: ReadOutEntry): PlaylistItem[] {
  const { playlist } = use(NewsDetailsBottomSheetContext);
  const { dispatch, getState } = useStore<AudibleRoot>();
  const text = isReady ? getReadOutText(parts) : '';
  const { id: versionId, language } = parts.article;
  const isPartial = parts.article.body === '';

  useEffect(() => {
    if (!isReady || id === '') return;
    const before = writeEntry(playlist, { id, text, language, versionId, isPartial }, order);
    const { currentPlayingId, isPlaying, isLoading, ttsStatus } = audible(getState());
    if (!before || currentPlayingId !== id) return;
    const isLate = before.isPartial && !isPartial;
    if (!isLate && before.versionId === versionId) return;
    // What was read to its end goes on with the rest that has come; what was paused stays so.
    const isRead = isPlaying || isLoading || (isLate && ttsStatus !== 'started');
    dispatch(isRead ? play(id, NewsDetailsSourceType.News, text, language) : rewind());
  }, [playlist, id, text, language, versionId, isPartial, isReady, order, dispatch, getState]);

  return playlist;
}
