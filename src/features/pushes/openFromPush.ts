import { NavigationService } from '@/hub/NavigationService';
import type { OverlayRequest } from '@/hub/overlays';
import type { RouteName, RouteTarget } from '@/hub/routes';

/** Opens an overlay, and closes all others. Forms return after it. */
export function showFromPush(request: OverlayRequest) {
  closeFront();
  NavigationService.getOverlayManager()?.show({ ...request, mode: 'reset' });
}

/** Opens a screen, and closes the overlays that would cover it. Forms return after it. */
export function navigateFromPush<Name extends RouteName>(...target: RouteTarget<Name>) {
  closeFront();
  NavigationService.getOverlayManager()?.hide({ hideAll: true });
  NavigationService.navigate<Name>(...target);
}

function closeFront() {
  NavigationService.getModalImageManager()?.hide();
  NavigationService.getMultiOverlayManager()?.hide({ hideAll: true });
  NavigationService.getOverlayManager()?.setFormsAside();
}
