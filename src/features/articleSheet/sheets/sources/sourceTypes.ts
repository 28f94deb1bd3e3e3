import type { NewsDetailsParams } from '../../types';
import type { NewsDetailsListProps } from '../pager/NewsDetailsList';

/** What every list of the sheet gets: the opener's inputs and how it reports to the sheet. */
export type SourceProps = NewsDetailsParams &
  Pick<NewsDetailsListProps, 'onPressRelatedNewsItem' | 'showAudio'> & {
    /** Closes the sheet. */
    onDismiss: () => void;
  };
