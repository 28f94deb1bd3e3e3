import { readJwtPayload } from '@/services/http/jwt';
import type { AuthToken } from '@/store/user/types';
import { dayjs } from '@/utils/dayjs';

import { JS_INJ_HANDLE_ACCEPT_COOKIE, JS_INJ_HANDLE_FILE_LINK } from './clickScripts';

const TOKEN_KEY = 'okta-token-storage';
const CONSENT_MONTHS = 6;

type IdentityAddresses = { authorizeUrl: string; userinfoUrl: string; issuer: string };

export type PageFacts = {
  /** The origin of the web platform. Only its pages are trusted with the user's session. */
  platformOrigin: string | undefined;
  identity: IdentityAddresses;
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

/**
 * The tokens in the form that the web platform's sign-in stores; undefined if they cannot be read.
 */
function writeTokenRecord(
  { access_token, id_token = '', scope }: AuthToken,
  { authorizeUrl, userinfoUrl, issuer }: IdentityAddresses,
): string | undefined {
  try {
    const access: Record<string, unknown> = readJwtPayload(access_token);
    const id: Record<string, unknown> = readJwtPayload(id_token);
    return JSON.stringify({
      accessToken: {
        accessToken: access_token,
        claims: access,
        expiresAt: access.exp,
        scopes: access.scp,
        authorizeUrl,
        userinfoUrl,
      },
      idToken: {
        idToken: id_token,
        claims: id,
        expiresAt: id.exp,
        scopes: scope,
        authorizeUrl,
        issuer,
        clientId: id.idp,
      },
    });
  } catch {
    return undefined;
  }
}

function handOverTokens({ platformOrigin, identity, token }: PageFacts) {
  if (!platformOrigin) return '';
  const record = token && writeTokenRecord(token, identity);
  // Android's private mode keeps the data of pages, including the tokens of the last user, so they
  // must be removed.
  const step = record ? store(TOKEN_KEY, record) : `localStorage.removeItem(${quote(TOKEN_KEY)});`;
  return `if (location.origin === ${quote(platformOrigin)}) ${step}`;
}

function isRecent(date: string) {
  const given = dayjs.utc(date);
  return given.isValid() && dayjs.utc().diff(given, 'month') < CONSENT_MONTHS;
}

/** The script that runs before the content of each page in the web sheet. */
export function buildPageScript(facts: PageFacts): string {
  const { isChinaUser, consentDate } = facts;
  return (
    [
      JS_INJ_HANDLE_ACCEPT_COOKIE,
      JS_INJ_HANDLE_FILE_LINK,
      setCookie('jsnotif', '1'),
      store('UserOriginCountryCode', isChinaUser ? 'CN' : ''),
      handOverTokens(facts),
      consentDate && isRecent(consentDate) ? setCookie('OptanonAlertBoxClosed', consentDate) : '',
    ]
      .filter(Boolean)
      // Some pages have no storage or cookies. The tokens must not be in a function, whose source
      // the page could read.
      .map((step) => `try { ${step} } catch {}`)
      .join('\n')
  );
}
