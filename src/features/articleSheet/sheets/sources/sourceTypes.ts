import type { NewsDetailsParams } from '../../types';
import type { NewsDetailsListProps } from '../pager/NewsDetailsList';

/** The props of every list in the sheet: the caller's params, and callbacks of the sheet. */
export type SourceProps = NewsDetailsParams &
  Pick<NewsDetailsListProps, 'onPressRelatedNewsItem' | 'showAudio'> & {
    /** Receives the article that the reader has come to, and its index. */
    onRead: (itemId: string, index: number) => void;
    /** Closes the sheet. */
    onDismiss: () => void;
  };
