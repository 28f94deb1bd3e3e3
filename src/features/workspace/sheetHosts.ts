import { NavigationService } from '@/hub/NavigationService';

/** Where a widget's sheet goes. A screen reader would wander between two sheets, so the first closes. */
export function getSheetHost(isMultiOverlay: boolean, isScreenReaderOn: boolean) {
  const main = NavigationService.getOverlayManager();
  if (!isMultiOverlay) return main;
  if (isScreenReaderOn) main?.hide();
  return NavigationService.getMultiOverlayManager();
}

/** Closes a widget's sheet together with the one that it was opened from. */
export function hideOverlayManager() {
  NavigationService.getMultiOverlayManager()?.hide();
  NavigationService.getOverlayManager()?.hide();
}
