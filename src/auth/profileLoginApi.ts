import { configService } from '@/config/configService';
import { plainApiClient } from '@/services/http/plainApiClient';

export type MenuPage = { code: string; isAuthorized: boolean };

export type UserProfilePreferences = {
  Country?: string;
  payload?: { culture?: string; language?: string; timezoneIANA?: string };
};

export type CountryConfiguration = { Countries?: string };

export type CfsProfile = {
  firstName?: string;
  lastName?: string;
  email?: string;
  company?: string;
  typeOfUser: string;
};

const bearer = (accessToken: string) => `Bearer ${accessToken}`;

/** What sign-in reads about a user whose access token it has just received. */
export const profileLoginApi = {
  async getUserMenuPages(accessToken: string): Promise<MenuPage[]> {
    const { TavrinMenu, menuAppKey } = configService.getEnv();
    const { data } = await plainApiClient.get<{ items?: MenuPage[] } | undefined>(
      `${TavrinMenu}/menu-svc/v2/menu`,
      {
        params: { type: 'custom_pages', route: '*', appType: 'mobile' },
        headers: {
          'Cache-Control': 'no-cache',
          'Accept-Language': 'EN',
          appkey: menuAppKey,
          Authorization: bearer(accessToken),
        },
      },
    );
    return data?.items ?? [];
  },

  async getProfileConfiguration(accessToken: string): Promise<CountryConfiguration> {
    const { data, headers } = await plainApiClient.get<CountryConfiguration>(
      `${configService.getEnv().Tavrin}/search/v1/configuration/configurationbykey?key=CountrySwapMapping`,
      { headers: { appkey: 'realtime', Authorization: bearer(accessToken) } },
    );
    const countries = headers['x-countries'];
    return countries ? { ...data, Countries: countries } : data;
  },

  async fetchUserProfilePreferences(accessToken: string): Promise<UserProfilePreferences[]> {
    const { TavrinMenu, menuAppKey } = configService.getEnv();
    const { data } = await plainApiClient.get<{ results: UserProfilePreferences[] }>(
      `${TavrinMenu}/user-preferences/v1/configurations/userprofile`,
      { headers: { appkey: menuAppKey, Authorization: bearer(accessToken) } },
    );
    return data.results;
  },

  async fetchCFSProfileDetails(accessToken: string): Promise<CfsProfile> {
    const { data, headers, status } = await plainApiClient.get<Omit<CfsProfile, 'typeOfUser'>>(
      `${configService.getEnv().Tavrin}/heards/v1/cfs/profile`,
      { headers: { appKey: 'realtime', Authorization: bearer(accessToken) } },
    );
    const typeOfUser = headers['x-type-of-user'] ?? '';
    return status === 204 ? { typeOfUser } : { ...data, typeOfUser };
  },
};
