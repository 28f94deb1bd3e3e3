import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { NavigationService } from '@/hub/NavigationService';

import { HeaderBackButton } from './HeaderBackButton';

function goBack() {
  resetHeaderAnimation();
  NavigationService.goBack();
}

/** The back arrow of a screen below a collapsing header. */
export const BackButton = ({ canGoBack = true }: { canGoBack?: boolean }) => (
  <HeaderBackButton canGoBack={canGoBack} onPress={goBack} />
);
