import axios from 'axios';

import { isNoConnection } from '@/services/http/callEnd';
import { oktaService } from '@/services/http/oktaService';
import { reportFault } from '@/services/reportFault';
import { toRegionalSettings } from '@/store/user/regionalSettings';
import type { AuthToken, UserProfile } from '@/store/user/types';
import { UserPages } from '@/store/user/userPages';

import { AuthError, LockOutError, NetworkError, NoAccessError } from './authErrors';
import { saveCredentials } from './credentialStore';
import { isInternalUser } from './isInternalUser';
import { profileLoginApi } from './profileLoginApi';

function classifyFailure(failure: unknown): unknown {
  const response = axios.isAxiosError<{ status?: string; error?: string } | undefined>(failure)
    ? failure.response
    : undefined;

  if (response?.status === 423 && response.data?.status === 'LOCKED_OUT') {
    return new LockOutError();
  }
  if (response?.status === 401 || response?.data?.error === 'invalid_grant') {
    return new AuthError();
  }
  return isNoConnection(failure) ? new NetworkError() : failure;
}

async function authenticate(email: string, password: string): Promise<AuthToken> {
  try {
    await oktaService.getLoginStatus(email, password);
    return await oktaService.getOKTAToken(email, password);
  } catch (failure) {
    throw classifyFailure(failure);
  }
}

/** Turns an e-mail address and a password into the signed-in user. */
export const loginService = {
  async login(email: string, password: string): Promise<UserProfile> {
    const { access_token, refresh_token, id_token, scope } = await authenticate(email, password);

    const [preferences, countryConfiguration, menuPages, claims, profile] = await Promise.all([
      profileLoginApi.fetchUserProfilePreferences(access_token),
      profileLoginApi.getProfileConfiguration(access_token),
      profileLoginApi.getUserMenuPages(access_token),
      oktaService.parseJwt(access_token),
      profileLoginApi.fetchCFSProfileDetails(access_token),
    ]);

    const pages = menuPages.filter(({ isAuthorized }) => isAuthorized).map(({ code }) => code);
    if (!pages.includes(UserPages.appAccess)) throw new NoAccessError();

    const { Country: country, payload } = preferences[0] ?? {};
    const userEmail = profile.email || claims.Email;

    // Only a complete sign-in replaces the stored credentials. If it fails, the old ones stay valid
    // for the next one.
    await saveCredentials(email, password, userEmail).catch((error: unknown) =>
      reportFault('saving the credentials', error),
    );

    return {
      firstName: profile.firstName || claims.firstName,
      lastName: profile.lastName || claims.lastName,
      email: userEmail,
      instnName: profile.company,
      typeOfUser: profile.typeOfUser,
      token: { access_token, refresh_token, id_token, scope },
      keyOnlineUser: claims.uid,
      internalUser: isInternalUser(userEmail),
      country,
      countries: countryConfiguration.Countries,
      pages,
      ...toRegionalSettings(payload),
      isLMEUser: pages.includes(UserPages.lmeUserAccess),
    };
  },
};
