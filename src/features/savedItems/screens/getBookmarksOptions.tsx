import { useSelector } from 'react-redux';

import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import type { HeaderInput, HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { isEditModeActive } from '@/features/bookmarks/selectors';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { NavigationService } from '@/hub/NavigationService';
import type { RouteName } from '@/hub/routes';
import { t } from '@/i18n/t';

import { BookmarksHeaderActions } from './BookmarksHeaderActions';

function goBack() {
  resetHeaderAnimation();
  NavigationService.goBack();
}

/** With a screen reader, a list that is being edited has its own button to finish. */
function BackUnlessEditing({ canGoBack }: { canGoBack: boolean }) {
  const isEditing = useSelector(isEditModeActive);
  return <HeaderBackButton canGoBack={canGoBack && !isEditing} onPress={goBack} />;
}

/** The header of the saved items, with buttons for the current tab. */
export function getBookmarksOptions({
  isScreenReaderEnabled,
  isTab,
}: Pick<HeaderInput<RouteName>, 'isScreenReaderEnabled' | 'isTab'>): HeaderOptions {
  const title = t('bookmarks.title');
  if (isScreenReaderEnabled) {
    return {
      headerTitle: () => <CustomHeaderTitle title={title} />,
      headerLeft: () => <BackUnlessEditing canGoBack={!isTab} />,
      headerRight: () => <BookmarksHeaderActions />,
    };
  }
  return {
    header: () => (
      <ScreenHeader
        headerLeft={<HeaderBackButton canGoBack={!isTab} onPress={goBack} />}
        headerRight={<BookmarksHeaderActions />}
        headerTitle={title}
      />
    ),
  };
}
