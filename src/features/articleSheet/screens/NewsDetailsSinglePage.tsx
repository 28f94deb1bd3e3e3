import type { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';

import { NewsDetailsBottomSheet } from '../sheets/NewsDetailsBottomSheet';
import {
  NewsDetailsSingleContainer,
  type NewsDetailsSingleContainerProps,
} from '../sheets/sources/NewsDetailsSingleContainer';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.NewsDetailsSinglePage]: NewsDetailsSingleContainerProps;
  }
}

/** One article as a screen of its own. */
export function NewsDetailsSinglePage({
  route: { params },
}: ScreenProps<typeof MAIN_ROUTES.NewsDetailsSinglePage>) {
  return (
    <NewsDetailsBottomSheet onDismiss={NavigationService.goBack} title={t('news.title')} visible>
      <NewsDetailsSingleContainer {...params} />
    </NewsDetailsBottomSheet>
  );
}
