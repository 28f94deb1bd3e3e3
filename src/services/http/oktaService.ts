import { configService } from '@/config/configService';
import type { AuthToken } from '@/store/user/types';
import { readAnswer, record, required, text } from '@/utils/shape';

import { readJwtPayload } from './jwt';
import { plainApiClient } from './plainApiClient';

/** Headers of a form-encoded call that the identity provider accepts from this app. */
export const getOktaFormHeaders = () => ({
  Authorization: `Basic ${configService.getEnv().okta_token}`,
  'Content-Type': 'application/x-www-form-urlencoded',
});

const tokenShape = record<Omit<AuthToken, 'receivedAt'>>({
  access_token: required(text),
  refresh_token: text,
  id_token: text,
  scope: text,
});

/** There is no refresh token to exchange for new ones. */
export class NoRefreshTokenError extends Error {}

/** The client of the identity provider. */
export const oktaService = {
  /** Primary authentication. */
  async getLoginStatus(username: string, password: string): Promise<unknown> {
    const url = `${configService.getEnv().okta}/authenticate/authn`;
    const { data } = await plainApiClient.post(url, { username, password });
    return data;
  },

  /** A new token set, for a token set that can be refreshed or for a user name and password. */
  async getOKTAToken(first: AuthToken | string, second?: string): Promise<AuthToken> {
    const grant =
      typeof first === 'string'
        ? {
            grant_type: 'password',
            username: first,
            password: second,
            scope: 'api offline_access profile openid',
          }
        : { grant_type: 'refresh_token', refresh_token: first.refresh_token };

    const { data } = await plainApiClient.post(
      `${configService.getEnv().okta}/gettoken/token`,
      grant,
      // A refresh token may serve only once.
      { headers: getOktaFormHeaders(), isRepeatable: typeof first === 'string' },
    );
    return { ...readAnswer(tokenShape, data), receivedAt: Date.now() };
  },

  async refreshTokens({ token }: { token: AuthToken | null }): Promise<{ token: AuthToken }> {
    if (!token?.refresh_token) {
      throw new NoRefreshTokenError('No current refresh tokens to exchange');
    }
    return { token: await oktaService.getOKTAToken(token) };
  },

  async parseJwt(token: string) {
    return readJwtPayload(token);
  },
};
