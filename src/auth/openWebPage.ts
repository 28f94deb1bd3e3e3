import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

/** Opens a web page in a sheet of the app. */
export function openWebPage(title: string, url: string) {
  NavigationService.getOverlayManager()?.show({
    id: Overlays.WebSheet,
    params: { title, source: { uri: url } },
  });
}
