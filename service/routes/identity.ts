import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import type { Service } from '../service';

type TokenForm = {
  grant_type?: string;
  username?: string;
  password?: string;
  refresh_token?: string;
};

/** The identity provider: sign-in, tokens and their revocation. */
export function registerIdentity(server: FastifyInstance, service: Service) {
  const revoked = service.memory.keep(() => new Set<string>());

  const findByPassword = ({ username = '', password }: TokenForm) => {
    const user = service.findUser(username);
    return user?.password === password ? user : undefined;
  };

  server.post<{ Body: TokenForm }>(
    `${basePrefixes.okta}/authenticate/authn`,
    async ({ body }, reply) => {
      if (service.findUser(body.username ?? '')?.locked) {
        return reply.status(423).send({ status: 'LOCKED_OUT' });
      }
      const user = findByPassword(body);
      return user
        ? { status: 'SUCCESS', expiresAt: new Date(Date.now() + 300_000).toISOString() }
        : reply.status(401).send({ errorSummary: 'Authentication failed' });
    },
  );

  server.post<{ Body: TokenForm }>(
    `${basePrefixes.okta}/gettoken/token`,
    async ({ headers, body }, reply) => {
      if (!headers.authorization?.startsWith('Basic ')) {
        return reply.status(401).send({ error: 'invalid_client' });
      }
      const refreshToken = body.refresh_token ?? '';
      const claims =
        body.grant_type === 'refresh_token' && !revoked.current.has(refreshToken)
          ? service.tokens.read(refreshToken, 'refresh')
          : undefined;
      const user = claims ? service.findUser(claims.Email) : findByPassword(body);
      if (!user || user.locked) return reply.status(400).send({ error: 'invalid_grant' });
      return service.tokens.issue(user, service.tokenLifetime.current);
    },
  );

  server.post<{ Body: { token?: string } }>(
    `${basePrefixes.okta_logout}/revoke`,
    async ({ body }, reply) => {
      if (body.token) revoked.current.add(body.token);
      return reply.status(200).send();
    },
  );
}
