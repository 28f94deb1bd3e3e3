import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';

import type { User } from './data/users';

export type AccessClaims = {
  exp: number;
  iat: number;
  Email: string;
  firstName: string;
  lastName: string;
  uid: number;
};

type Payload = AccessClaims & {
  use: 'access' | 'refresh' | 'id';
  /** How many resets there had been. */
  resets: number;
  jti: string;
};

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');

const refreshLifetime = 30 * 24 * 3600;

/** Makes and checks signed tokens. Without a key, each start of the service has a new random one. */
export function createTokens(key: string | Buffer = randomBytes(32)) {
  const header = encode({ alg: 'HS256', typ: 'JWT' });
  const sign = (text: string) => createHmac('sha256', key).update(text).digest();
  let resets = 0;

  function make(user: User, use: Payload['use'], lifetime: number) {
    const iat = Math.floor(Date.now() / 1000);
    const payload: Payload = {
      exp: iat + lifetime,
      iat,
      Email: user.email,
      firstName: user.firstName,
      lastName: user.lastName,
      uid: user.uid,
      use,
      resets,
      jti: randomBytes(8).toString('hex'),
    };
    const text = `${header}.${encode(payload)}`;
    return `${text}.${sign(text).toString('base64url')}`;
  }

  /** What a genuine token says. */
  function open(token: string): Payload | undefined {
    const [head, body, signature, ...more] = token.split('.');
    if (!head || !body || !signature || more.length > 0) return undefined;
    const given = Buffer.from(signature, 'base64url');
    const wanted = sign(`${head}.${body}`);
    if (given.length !== wanted.length || !timingSafeEqual(given, wanted)) return undefined;
    return JSON.parse(Buffer.from(body, 'base64url').toString()) as Payload;
  }

  const isWithdrawn = (payload: Payload) => payload.use === 'access' && payload.resets !== resets;

  return {
    /** The answer of the token endpoint. */
    issue: (user: User, lifetime: number) => ({
      token_type: 'Bearer',
      expires_in: lifetime,
      access_token: make(user, 'access', lifetime),
      refresh_token: make(user, 'refresh', refreshLifetime),
      id_token: make(user, 'id', lifetime),
      scope: 'api offline_access profile openid',
    }),
    /** The claims of a token, if it is of this kind, genuine and still valid. */
    read(token: string, use: Payload['use']): AccessClaims | undefined {
      const payload = open(token);
      if (payload?.use !== use || isWithdrawn(payload)) return undefined;
      return payload.exp * 1000 > Date.now() ? payload : undefined;
    },
    /**
     * Withdraws all access tokens, so that nothing that was asked for before a reset changes what
     * comes after it. An app that is still signed in renews its own.
     */
    reset() {
      resets += 1;
    },
    isWithdrawn(token: string) {
      const payload = open(token);
      return payload !== undefined && isWithdrawn(payload);
    },
  };
}

export type Tokens = ReturnType<typeof createTokens>;
