import type { OverlayRequest } from '@/hub/hosts';
import { NavigationService, type RouteParams } from '@/hub/NavigationService';

/** Opens an overlay in place of all that stands in front. */
export function showFromPush(request: Omit<OverlayRequest, 'mode'>) {
  closeFront();
  NavigationService.getOverlayManager()?.show({ ...request, mode: 'reset' });
}

/** Opens a screen, which would otherwise stay under the overlays. */
export function navigateFromPush(route: string, params: RouteParams) {
  closeFront();
  NavigationService.getOverlayManager()?.hide({ hideAll: true });
  NavigationService.navigate(route, params);
}

function closeFront() {
  NavigationService.getModalImageManager()?.hide();
  NavigationService.getMultiOverlayManager()?.hide({ hideAll: true });
}
