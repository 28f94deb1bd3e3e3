import { configService } from '@/config/configService';
import { plainApiClient } from '@/services/http/plainApiClient';
import type { Regional } from '@/store/user/regionalSettings';
import { boolean, list, orElse, readAnswer, record, required, text } from '@/utils/shape';

export type MenuPage = { code: string; isAuthorized: boolean };

export type UserProfilePreferences = {
  Country?: string;
  payload?: Regional;
};

export type CountryConfiguration = { Countries?: string };

export type CfsProfile = {
  firstName?: string;
  lastName?: string;
  email?: string;
  company?: string;
  typeOfUser: string;
};

const pagesShape = record<{ items: MenuPage[] }>({
  items: list(record<MenuPage>({ code: required(text), isAuthorized: orElse(boolean, false) })),
});
const countriesShape = record<CountryConfiguration>({ Countries: text });
const preferencesShape = record<UserProfilePreferences>({
  Country: text,
  payload: record<Regional>({ culture: text, language: text, timezoneIANA: text }),
});
const resultsShape = record<{ results: UserProfilePreferences[] }>({
  results: list(preferencesShape),
});
const profileShape = record<Omit<CfsProfile, 'typeOfUser'>>({
  firstName: text,
  lastName: text,
  email: text,
  company: text,
});

const bearer = (accessToken: string) => `Bearer ${accessToken}`;

/** The data that a sign-in loads about a user, with the new access token. */
export const profileLoginApi = {
  async getUserMenuPages(accessToken: string): Promise<MenuPage[]> {
    const { TavrinMenu, menuAppKey } = configService.getEnv();
    const { data } = await plainApiClient.get(`${TavrinMenu}/menu-svc/v2/menu`, {
      params: { type: 'custom_pages', route: '*', appType: 'mobile' },
      headers: {
        'Cache-Control': 'no-cache',
        'Accept-Language': 'EN',
        appkey: menuAppKey,
        Authorization: bearer(accessToken),
      },
    });
    return pagesShape.read(data)?.items ?? [];
  },

  async getProfileConfiguration(accessToken: string): Promise<CountryConfiguration> {
    const { data, headers } = await plainApiClient.get(
      `${configService.getEnv().Tavrin}/search/v1/configuration/configurationbykey?key=CountrySwapMapping`,
      { headers: { appkey: 'realtime', Authorization: bearer(accessToken) } },
    );
    const countries = headers['x-countries'];
    return { ...countriesShape.read(data), ...(countries && { Countries: countries }) };
  },

  async fetchUserProfilePreferences(accessToken: string): Promise<UserProfilePreferences[]> {
    const { TavrinMenu, menuAppKey } = configService.getEnv();
    const { data } = await plainApiClient.get(
      `${TavrinMenu}/user-preferences/v1/configurations/userprofile`,
      { headers: { appkey: menuAppKey, Authorization: bearer(accessToken) } },
    );
    return readAnswer(resultsShape, data).results;
  },

  async fetchCFSProfileDetails(accessToken: string): Promise<CfsProfile> {
    const { data, headers } = await plainApiClient.get(
      `${configService.getEnv().Tavrin}/heards/v1/cfs/profile`,
      { headers: { appKey: 'realtime', Authorization: bearer(accessToken) } },
    );
    const typeOfUser = headers['x-type-of-user'] ?? '';
    // A user without a profile is answered with no body.
    return { ...profileShape.read(data), typeOfUser };
  },
};
