import { StackActions } from '@react-navigation/native';

import { navigationRef, NavigationService } from '@/hub/NavigationService';
import type { OverlayRequest } from '@/hub/overlays';
import type { RouteName, RouteTarget } from '@/hub/routes';
import { isUnsaved } from '@/hub/unsavedScreens';

/** Opens an overlay, and closes all others. */
export function showFromPush(request: OverlayRequest) {
  closeFront();
  NavigationService.getOverlayManager()?.show({ ...request, mode: 'reset' });
}

/**
 * Opens a screen, and closes the overlays that would cover it. Unsaved work stays below it, also on
 * a screen with the same name.
 */
export function navigateFromPush<Name extends RouteName>(...target: RouteTarget<Name>) {
  closeFront();
  NavigationService.getOverlayManager()?.hide({ hideAll: true });
  const [name, params] = target;
  const front = NavigationService.getState()?.routes.at(-1);
  if (front && isUnsaved(front)) navigationRef.current?.dispatch(StackActions.push(name, params));
  else NavigationService.navigate<Name>(...target);
}

function closeFront() {
  NavigationService.getModalImageManager()?.hide();
  NavigationService.getMultiOverlayManager()?.hide({ hideAll: true });
}
