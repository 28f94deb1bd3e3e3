import { randomUUID } from 'node:crypto';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance } from 'fastify';

import { findBase, pathOf } from './bases';

/** Serves the web build from the root. Any path that is not the service's own shows the app. */
export async function serveWebBuild(server: FastifyInstance, dist?: string) {
  if (dist) {
    await server.register(fastifyStatic, {
      root: dist,
      // The build puts compressed copies next to its files.
      preCompressed: true,
      // The plugin's own header would override the one below.
      cacheControl: false,
      setHeaders: (reply, path) => {
        // Scripts and assets get a new name when they change, so they can be cached forever; the
        // page cannot.
        reply.setHeader(
          'cache-control',
          /\/(_expo|assets)\//.test(path) ? 'public, max-age=31536000, immutable' : 'no-cache',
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
