import { NavigationService } from './NavigationService';

/** The hosts of all that the user has opened, the lower one first. */
export const getHosts = () => [
  NavigationService.getOverlayManager(),
  NavigationService.getMultiOverlayManager(),
];

/**
 * Call it before something that the user did not open from here comes to the front. Forms then wait
 * until he is back on their screen.
 */
export function setFormsAside() {
  NavigationService.getModalImageManager()?.hide();
  for (const host of getHosts()) host?.setFormsAside();
}

/** The same, and closes everything else that would cover a new screen. */
export function closeOverlays() {
  setFormsAside();
  for (const host of getHosts()) host?.hide({ hideAll: true });
}
