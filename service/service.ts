import type { FastifyRequest } from 'fastify';

import { createFlags } from './data/flags';
import { createUsers, type User } from './data/users';
import { createLibrary, type Library } from './library';
import { createMemory, type Kept, type Memory } from './memory';
import { createTokens, type Tokens } from './tokens';
import type { VendorConfig, VendorFlags } from './vendor';

export class Refusal extends Error {
  constructor(
    readonly statusCode: number,
    message: string,
  ) {
    super(message);
  }
}

/** What all routes share. */
export type Service = {
  seedScale: number;
  memory: Memory;
  tokens: Tokens;
  /** The lifetime of new access tokens, in seconds. */
  tokenLifetime: Kept<number>;
  /** After a write, saved searches are still read in their old state for this many milliseconds. */
  savedSearchLag: Kept<number>;
  users: Kept<User[]>;
  library: Library;
  flags: Kept<VendorFlags>;
  config: Kept<VendorConfig>;
  findUser(email: string): User | undefined;
  /** Whether the user has sent the request, or the app for him, before the latest reset. */
  isOutdated(request: FastifyRequest): boolean;
  /** Remembers the user whose token the request carries. */
  admit(request: FastifyRequest): void;
  userOf(request: FastifyRequest): User;
};

function getAccessToken({ headers }: FastifyRequest) {
  const [scheme, token = ''] = (headers.authorization ?? '').split(' ');
  return scheme?.toLowerCase() === 'bearer' ? token : '';
}

export function createService(seedScale: number, tokenKey?: string): Service {
  const memory = createMemory();
  const tokens = createTokens(tokenKey);
  const users = memory.keep(createUsers);
  const admitted = new WeakMap<FastifyRequest, User>();

  const findUser = (email: string) => {
    const wanted = email.trim().toLowerCase();
    return users.current.find((user) => user.email === wanted);
  };

  return {
    seedScale,
    memory,
    tokens,
    tokenLifetime: memory.keep(() => 3600),
    savedSearchLag: memory.keep(() => 0),
    users,
    library: createLibrary(seedScale, memory),
    flags: memory.keep(createFlags),
    config: memory.keep<VendorConfig>(() => ({})),
    findUser,
    isOutdated: (request) => tokens.isWithdrawn(getAccessToken(request)),
    admit(request) {
      const claims = tokens.read(getAccessToken(request), 'access');
      const user = claims && findUser(claims.Email);
      if (!user) throw new Refusal(401, 'The access token is missing, unknown or expired');
      admitted.set(request, user);
    },
    userOf(request) {
      const user = admitted.get(request);
      if (!user) throw new Refusal(401, 'Nobody is signed in');
      return user;
    },
  };
}
