import type { NewsDetailsParams } from '../../types';
import type { NewsDetailsListProps } from '../pager/NewsDetailsList';

/** The props of every list in the sheet: the caller's params, and callbacks of the sheet. */
export type SourceProps = NewsDetailsParams &
  Pick<NewsDetailsListProps, 'onPressRelatedNewsItem' | 'showAudio'> & {
    /** Closes the sheet. */
    onDismiss: () => void;
  };
