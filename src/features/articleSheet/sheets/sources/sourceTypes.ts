import type { ArticlePagerItem, NewsDetailsParams } from '../../types';
import type { NewsDetailsListProps } from '../pager/NewsDetailsList';

/** The props of every list in the sheet: the caller's params, and callbacks of the sheet. */
export type SourceProps = NewsDetailsParams &
  Pick<NewsDetailsListProps, 'onPressRelatedNewsItem' | 'showAudio'> & {
    /** Receives the article that the reader has come to, and its list. */
    onRead: (itemId: string, items: readonly ArticlePagerItem[]) => void;
  };
