import { closeOverlays } from '@/hub/closeOverlays';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayRequest } from '@/hub/overlays';
import type { RouteName, RouteTarget } from '@/hub/routes';

/** Opens an overlay, and closes all others. Forms return after it. */
export function showFromPush(request: OverlayRequest) {
  closeOverlays();
  NavigationService.getOverlayManager()?.show(request);
}

/** Opens a screen, and closes the overlays that would cover it. Forms return after it. */
export function navigateFromPush<Name extends RouteName>(...target: RouteTarget<Name>) {
  closeOverlays();
  NavigationService.navigate<Name>(...target);
}
