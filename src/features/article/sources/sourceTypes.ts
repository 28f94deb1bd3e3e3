import type { NewsDetailsListProps } from '../pager/NewsDetailsList';
import type { NewsDetailsParams } from '../types';

/** What every list of the sheet gets: the opener's inputs and how it reports to the sheet. */
export type SourceProps = Omit<NewsDetailsParams, 'itemId'> &
  Pick<NewsDetailsListProps, 'onPressRelatedNewsItem' | 'showAudio'> & {
    itemId?: string;
    /** Called with each article that comes into view. */
    onChangeCurrentItem: (articleId: string) => void;
    /** Closes the sheet. */
    onDismiss: () => void;
  };
