import { NavigationService } from '@/hub/NavigationService';
import type { OverlayRequest } from '@/hub/overlays';
import type { RouteName, RouteTarget } from '@/hub/routes';

/** Opens an overlay in place of all that stands in front. */
export function showFromPush(request: OverlayRequest) {
  closeFront();
  NavigationService.getOverlayManager()?.show({ ...request, mode: 'reset' });
}

/** Opens a screen, which would otherwise stay under the overlays. */
export function navigateFromPush<Name extends RouteName>(...target: RouteTarget<Name>) {
  closeFront();
  NavigationService.getOverlayManager()?.hide({ hideAll: true });
  NavigationService.navigate<Name>(...target);
}

function closeFront() {
  NavigationService.getModalImageManager()?.hide();
  NavigationService.getMultiOverlayManager()?.hide({ hideAll: true });
}
