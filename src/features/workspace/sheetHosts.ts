import { NavigationService } from '@/hub/NavigationService';

/**
 * The host for a widget's sheet. With a screen reader, the first sheet is closed, because the
 * reader would move between the two.
 */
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
