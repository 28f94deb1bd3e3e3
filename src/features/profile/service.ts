import type { AxiosRequestConfig } from 'axios';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { changeRecord } from '@/services/http/changeRecord';
import { makeOnce } from '@/services/http/makeOnce';
import { forSave } from '@/services/http/timeToWrite';
import {
  getHeaders,
  getPreferencesUrl,
  preferenceMembers,
  readPreferences,
} from '@/services/userPreferences';
import { list, orElse, readAnswer, record, required, text } from '@/utils/shape';

import { withChosen } from './choices';
import type { CfsProfile, ProfilePayload, UserProfilePreferences } from './types';

const TYPE = 'userprofile';

const profileShape = record<CfsProfile>({
  firstName: orElse(text, ''),
  lastName: orElse(text, ''),
  email: orElse(text, ''),
  packages: list(record<{ name: string }>({ name: required(text) })),
});

const payloadShape = record<ProfilePayload>({
  theme: text,
  culture: text,
  language: text,
  timezoneICU: text,
  timezoneIANA: text,
});

const preferencesShape = record<UserProfilePreferences>({
  ...preferenceMembers,
  payload: orElse(payloadShape, {}),
});

export const userProfileApi = {
  /** Undefined for a user who has no profile at the data service. */
  async fetchUserProfile(): Promise<CfsProfile | undefined> {
    const { data } = await apiClient.get(`${configService.getEnv().Tavrin}/heards/v1/cfs/profile`);
    return data ? readAnswer(profileShape, data) : undefined;
  },

  async fetchUserProfilePreferences(
    config?: AxiosRequestConfig,
  ): Promise<UserProfilePreferences[]> {
    const { data } = await apiClient.get(getPreferencesUrl(TYPE), { ...getHeaders(), ...config });
    return readPreferences(preferencesShape, data);
  },

  /**
   * The record may exist already, from an attempt whose answer was lost; what the user has chosen
   * since then is written into it. Returns what the record holds then.
   */
  createUserProfilePreferences: ({ email, payload }: { email: string; payload: ProfilePayload }) =>
    makeOnce({
      mayExist: true,
      async find() {
        const [made] = await userProfileApi.fetchUserProfilePreferences(forSave);
        return made && userProfileApi.updateUserProfilePreferences({ id: made.id, payload });
      },
      async make() {
        const whole = withChosen(undefined, payload);
        const body = { configKey: { name: email }, payload: whole };
        await apiClient.post(getPreferencesUrl(TYPE), body, getHeaders());
        return whole;
      },
    }),

  /** Returns what the record holds then. */
  async updateUserProfilePreferences(chosen: { id: string; payload: ProfilePayload }) {
    const { payload } = await changeRecord({
      id: chosen.id,
      read: async () =>
        (await userProfileApi.fetchUserProfilePreferences(forSave)).find(
          ({ id }) => id === chosen.id,
        ),
      change: (latest) => ({ ...latest, payload: withChosen(latest.payload, chosen.payload) }),
      async write({ id, payload: whole }) {
        await apiClient.patch(getPreferencesUrl(TYPE, id), { payload: whole }, getHeaders());
      },
    });
    return payload;
  },
};
