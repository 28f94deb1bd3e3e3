import { NavigationService } from '@/hub/NavigationService';
import type { PlainRoute } from '@/hub/routes';
import { runOnNextFrame } from '@/platform/device/appLife';

/** Goes on to a screen of choices, which no overlay may cover. */
export function openScreen(name: PlainRoute) {
  NavigationService.getOverlayManager()?.hide();
  runOnNextFrame(() => NavigationService.navigate(name));
}
