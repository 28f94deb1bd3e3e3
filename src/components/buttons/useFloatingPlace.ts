import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHasDeviceNotch } from '@/hooks/device/useHasDeviceNotch';
import { isIOS } from '@/platform/device/device';

import { FLOATING_BUTTON_SIZE } from './floatingButtonStyle';

const GAP = 16;

/** Where a round button floats over a list, by its slot counted from the right edge. */
export function useFloatingPlace(position: number, avoidsNotch = false) {
  const { isPortrait, isLandScape } = useOrientationContext();
  const { isTablet } = useTabletContext();
  const hasNotch = useHasDeviceNotch();
  const notch = !isPortrait && avoidsNotch && hasNotch ? FLOATING_BUTTON_SIZE : 0;
  const uprightBottom = isIOS ? 24 : 8;

  return {
    right: position > 0 ? position * (FLOATING_BUTTON_SIZE + GAP) + GAP + notch : notch || GAP,
    bottom: isLandScape && !isTablet ? GAP : uprightBottom,
  };
}
