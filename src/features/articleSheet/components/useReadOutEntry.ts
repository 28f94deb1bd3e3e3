import { use, useEffect } from 'react';
import { useStore } from 'react-redux';

import { type ArticleViewModel, NewsDetailsSourceType } from '@/features/article/types';
import { type AudibleRoot, currentPlayingId } from '@/features/audible/selectors';
import { play, type PlaylistItem } from '@/features/audible/slice';
import { t } from '@/i18n/t';
import { getPlainHeadline } from '@/records/articles/newsItemSummary';

import { NewsDetailsBottomSheetContext } from '../sheets/NewsDetailsBottomSheetContext';

type ReadOutText = {
  article: Pick<ArticleViewModel, 'author' | 'highlightedContent' | 'isTabular' | 'body'>;
  headline: string;
  infoLine: string;
  /** Only the current page shows its key points. */
  isActive: boolean;
};

/** An article as a voice reads it. */
export function getReadOutText({ article, headline, infoLine, isActive }: ReadOutText): string {
  const { author, highlightedContent, isTabular, body } = article;
  const names = author.map(([name]) => name).join(', ');
  const authors = names && `  ${t('share.author')} ${names}`;
  const keyPoints = isActive && !isTabular ? getPlainHeadline(highlightedContent) : '';
  return `${headline}. ${infoLine}${authors}${keyPoints} ${getPlainHeadline(body)}`;
}

/**
 * Puts the entry in the place of the one with its id, which is given back, or in between the
 * others: pages are ready in any order, and read in that of their list.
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
  id: string;
  /** Whether the page shows all that it has. */
  isReady: boolean;
  /** The ids of the list in which the article stands. */
  order: readonly string[];
};

/** Keeps what is read aloud of an article in the playlist of its sheet, and gives the playlist. */
export function useReadOutEntry({ id, isReady, order, ...parts }: ReadOutEntry): PlaylistItem[] {
  const { playlist } = use(NewsDetailsBottomSheetContext);
  const { dispatch, getState } = useStore<AudibleRoot>();
  const text = isReady ? getReadOutText(parts) : '';
  const isPartial = parts.article.body === '';

  useEffect(() => {
    if (!isReady || id === '') return;
    const before = writeEntry(playlist, { id, text, isPartial }, order);
    // The voice has come to the article before its text has.
    if (before?.isPartial && !isPartial && currentPlayingId(getState()) === id) {
      dispatch(play(id, NewsDetailsSourceType.News, text));
    }
  }, [playlist, id, text, isPartial, isReady, order, dispatch, getState]);

  return playlist;
}
