import { configService } from '@/config/configService';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { RouteTarget } from '@/hub/routes';
import { KeyFileFormatType } from '@/records/documents/fileFormats';
import { tellLocked } from '@/services/menu/access';

import type { MenuItem } from './menuItem';
import type { NativeRoute } from './menuUrlRules';

/** Addresses of the web platform begin with their hash route. */
function toWebAddress(url: string) {
  if (!url.startsWith('#')) return url;
  const address = `${configService.getEnv().Platform}/web/index.html${url}`;
  return `${address}${address.includes('?') ? '&' : '?'}pdpmobile=1`;
}

/** Opens an entry of the commodity menus. */
export class MenuItemNavigationHandler {
  constructor(
    readonly item: MenuItem,
    readonly template: NativeRoute | null,
  ) {}

  handle({ additionalTemplateScreenParams = {} } = {}) {
    const { Title: title, Url: url, IsAuthorized } = this.item;

    if (this.item.isLeaf() && !IsAuthorized) {
      tellLocked();
      return;
    }
    if (this.template) {
      const { screenName, screenParams } = this.template;
      const params = { ...screenParams, ...additionalTemplateScreenParams };
      // The rule that created this pair was checked against the screen's params.
      NavigationService.navigate(...([screenName, params] as RouteTarget));
      return;
    }
    if (!url) return;

    const overlays = NavigationService.getOverlayManager();
    if (url.endsWith('.pdf')) {
      overlays?.show({
        id: Overlays.DocumentViewer,
        params: { title, url, keyFileFormat: KeyFileFormatType.PDF },
      });
    } else {
      overlays?.show({
        id: Overlays.WebSheet,
        params: { title, source: { uri: toWebAddress(url) } },
      });
    }
  }
}
