import type { NewsDetailsListProps } from '../pager/NewsDetailsList';
import type { NewsDetailsParams } from '../types';

/** What every list of the sheet gets: the opener's inputs and how it reports to the sheet. */
export type SourceProps = NewsDetailsParams &
  Pick<NewsDetailsListProps, 'onPressRelatedNewsItem' | 'showAudio'> & {
    /** Closes the sheet. */
    onDismiss: () => void;
  };
