import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { NewsDetailsBottomSheet } from '../sheets/NewsDetailsBottomSheet';
import {
  NewsDetailsSingleContainer,
  type NewsDetailsSingleContainerProps,
} from '../sheets/sources/NewsDetailsSingleContainer';

type NewsDetailsSinglePageProps = { route: { params: NewsDetailsSingleContainerProps } };

/** One article as a screen of its own. */
export function NewsDetailsSinglePage({ route: { params } }: NewsDetailsSinglePageProps) {
  return (
    <NewsDetailsBottomSheet onDismiss={NavigationService.goBack} title={t('news.title')} visible>
      <NewsDetailsSingleContainer {...params} />
    </NewsDetailsBottomSheet>
  );
}
