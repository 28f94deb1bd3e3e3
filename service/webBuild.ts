import { randomUUID } from 'node:crypto';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';
import { findBase, pathOf } from './bases';

/** Serves the web build from the root; an address that the service does not own shows the app. */
export async function serveWebBuild(server: FastifyInstance, dist?: string) {
  if (dist) {
    await server.register(fastifyStatic, {
      root: dist,
      setHeaders: (reply, path) => {
        // File names of the bundles change with their content; the page that names them does not.
        reply.setHeader(
          'cache-control',
          path.includes('/_expo/') ? 'public, max-age=31536000, immutable' : 'no-cache',
        );
      },
    });
  }

  server.setNotFoundHandler((request, reply) => {
    const path = pathOf(request.url);
    const isPage = request.method === 'GET' && !/\.\w+$/.test(path);
    if (dist && isPage && !findBase(path) && !path.startsWith('/control')) {
      return reply.sendFile('index.html');
    }
    return reply
      .status(404)
      .send({ CorrelationId: randomUUID(), Message: `${request.method} ${path} is not known` });
  });
}
