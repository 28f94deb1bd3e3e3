import { ScreenHeader } from '@/components/ScreenHeader';
import { resetHeaderAnimation } from '@/hooks/useHeaderAnimation';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { HeaderBackButton } from '@/navigation/headers/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/navigation/registry';

import { BookmarksHeaderActions } from './BookmarksHeaderActions';

function goBack() {
  resetHeaderAnimation();
  NavigationService.goBack();
}

/** The header of the saved items: what can be done with those on screen. */
export function getBookmarksOptions({ isScreenReaderEnabled, isTab }: HeaderInput): HeaderOptions {
  const title = t('bookmarks.title');
  const back = <HeaderBackButton canGoBack={!isTab} onPress={goBack} />;
  if (isScreenReaderEnabled) {
    return {
      headerTitle: title,
      headerLeft: () => back,
      headerRight: () => <BookmarksHeaderActions />,
    };
  }
  return {
    header: () => (
      <ScreenHeader
        headerLeft={back}
        headerRight={<BookmarksHeaderActions />}
        headerTitle={title}
      />
    ),
  };
}
