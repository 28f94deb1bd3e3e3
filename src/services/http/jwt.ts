import type { AuthToken } from '@/store/user/types';
import { number, readAnswer, record, text, textOrNumber } from '@/utils/shape';

/** What the app reads from the payload of an access token. */
export type AccessTokenClaims = {
  /** Expiry in seconds since 1970. */
  exp?: number;
  /** The time of issue, in the same unit. */
  iat?: number;
  Email?: string;
  firstName?: string;
  lastName?: string;
  /** The user's id at the service. */
  uid?: string | number;
};

const claimsShape = record<AccessTokenClaims>({
  exp: number,
  iat: number,
  Email: text,
  firstName: text,
  lastName: text,
  uid: textOrNumber,
});

/** Reads the payload of a token; fails when the token is malformed. */
export function readJwtPayload(token: string): AccessTokenClaims {
  const payload = token.split('.')[1] ?? '';
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  // The payload is UTF-8, so each byte becomes one escape.
  const escaped = bytes.replace(
    /[^]/g,
    (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`,
  );
  return readAnswer(claimsShape, JSON.parse(decodeURIComponent(escaped)));
}

const EXPIRY_MARGIN_SEC = 120;

/**
 * Whether the token runs out within two minutes. One that cannot be read counts as valid. The clock
 * of the device may be hours ahead, so it only tells how long ago the token came.
 */
export function checkIsTokenExpires({ access_token, receivedAt }: AuthToken): boolean {
  try {
    const { exp, iat } = readJwtPayload(access_token);
    const isDated = iat !== undefined && receivedAt !== undefined;
    const now = isDated ? iat * 1000 + Date.now() - receivedAt : Date.now();
    return exp !== undefined && exp - EXPIRY_MARGIN_SEC < Math.floor(now / 1000);
  } catch {
    return false;
  }
}
