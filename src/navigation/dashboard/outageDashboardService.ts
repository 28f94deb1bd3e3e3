import { configService } from '@/config/configService';
import { plainApiClient } from '@/services/http/plainApiClient';
import type { OutageConfig } from '@/store/menu/slice';
import { boolean, orElse, readAnswer, record, text } from '@/utils/shape';

/**
 * The page of refinery outages is in the menus of three service lines; the last one is preferred.
 */
const routes = [
  '#tavrin/quicksight?menuserviceline=Crude&serviceline=Crude%20Oil&topic=Refinery%20Outages',
  '#tavrin/quicksight?serviceline=Refined%20Products&topic=Refinery%20Outages',
  '#tavrin/quicksight?menuserviceline=Fuels%20and%20Refining&serviceline=Refined%20Products&topic=Refinery%20Outages',
];

const authorizationShape = record<OutageConfig>({
  route: orElse(text, ''),
  isAuthorized: orElse(boolean, false),
});

export const menuAuthorizationApi = {
  async getAuthorizedUrl(accessToken: string, path: string) {
    const { TavrinMenu, menuAppKey } = configService.getEnv();
    const { data } = await plainApiClient.get(`${TavrinMenu}/menu-svc/v2/${path}`, {
      headers: {
        'Cache-Control': 'no-cache',
        'Accept-Language': 'EN',
        appkey: menuAppKey,
        Authorization: `Bearer ${accessToken}`,
      },
    });
    return readAnswer(authorizationShape, data);
  },
};

export const outageDashboardService = {
  /**
   * Where this user may open the page of refinery outages, or null. One failed answer fails all.
   */
  async authorizedUrl(accessToken: string | undefined): Promise<OutageConfig | null> {
    if (!accessToken) return null;
    const answers = await Promise.all(
      routes.map((route) =>
        menuAuthorizationApi.getAuthorizedUrl(
          accessToken,
          `menu/authorized?url=${encodeURIComponent(route)}`,
        ),
      ),
    );
    return answers.findLast(({ isAuthorized }) => isAuthorized) ?? null;
  },
};
