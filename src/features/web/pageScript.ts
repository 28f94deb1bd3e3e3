import { configService } from '@/config/configService';
import { getWebOrigin } from '@/platform/pages/webAddress';
import { readJwtPayload } from '@/services/http/jwt';
import type { AuthToken } from '@/store/user/types';
import { dayjs } from '@/utils/dayjs';

import { JS_INJ_HANDLE_ACCEPT_COOKIE, JS_INJ_HANDLE_FILE_LINK } from './clickScripts';

const TOKEN_KEY = 'okta-token-storage';
const CONSENT_MONTHS = 6;

export type PageFacts = {
  isChinaUser: boolean;
  token: AuthToken | null;
  /** When the user last accepted a page's cookies. */
  consentDate: string | undefined;
};

const quote = (text: string) => JSON.stringify(text);
const setCookie = (name: string, value: string) =>
  `document.cookie = ${quote(`${name}=${value}`)};`;
const store = (key: string, value: string) =>
  `localStorage.setItem(${quote(key)}, ${quote(value)});`;

/** The tokens in the form in which the web platform's sign-in keeps them; nothing if unreadable. */
function writeTokenRecord({ access_token, id_token = '', scope }: AuthToken): string | undefined {
  try {
    const access: Record<string, unknown> = readJwtPayload(access_token);
    const id: Record<string, unknown> = readJwtPayload(id_token);
    const authorizeUrl = configService.get('url_authorize');
    return JSON.stringify({
      accessToken: {
        accessToken: access_token,
        claims: access,
        expiresAt: access.exp,
        scopes: access.scp,
        authorizeUrl,
        userinfoUrl: configService.get('url_user_info'),
      },
      idToken: {
        idToken: id_token,
        claims: id,
        expiresAt: id.exp,
        scopes: scope,
        authorizeUrl,
        issuer: configService.get('url_issuer'),
        clientId: id.idp,
      },
    });
  } catch {
    return undefined;
  }
}

/** The origin of the web platform, whose pages alone are trusted with the user's session. */
export const getPlatformOrigin = () => getWebOrigin(configService.getEnv().Platform);

function handOverTokens(token: AuthToken | null) {
  const origin = getPlatformOrigin();
  if (!origin) return '';
  const record = token && writeTokenRecord(token);
  // Android's private mode keeps what pages have stored, and with it the tokens of the last user.
  const step = record ? store(TOKEN_KEY, record) : `localStorage.removeItem(${quote(TOKEN_KEY)});`;
  return `if (location.origin === ${quote(origin)}) ${step}`;
}

const isRecent = (date: string) => dayjs.utc().diff(dayjs.utc(date), 'month') < CONSENT_MONTHS;

/** What runs before the content of each page in the web sheet. */
export const buildPageScript = ({ isChinaUser, token, consentDate }: PageFacts): string =>
  [
    JS_INJ_HANDLE_ACCEPT_COOKIE,
    JS_INJ_HANDLE_FILE_LINK,
    setCookie('jsnotif', '1'),
    store('UserOriginCountryCode', isChinaUser ? 'CN' : ''),
    handOverTokens(token),
    consentDate && isRecent(consentDate) ? setCookie('OptanonAlertBoxClosed', consentDate) : '',
  ]
    .filter(Boolean)
    // A page may be without storage or cookies. The tokens stand in no function, which it could read.
    .map((step) => `try { ${step} } catch {}`)
    .join('\n');
