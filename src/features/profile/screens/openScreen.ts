import { NavigationService } from '@/hub/NavigationService';
import type { PlainRoute } from '@/hub/routes';
import { runOnNextFrame } from '@/platform/device/appLife';

/** Opens a screen with choices, and closes the overlays, which would cover it. */
export function openScreen(name: PlainRoute) {
  NavigationService.getOverlayManager()?.hide();
  runOnNextFrame(() => NavigationService.navigate(name));
}
