import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';

/** Pages of the web platform stand outside the app; each shows no more than where the reader is. */
const page = `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>Tavrin</title>
<style>
  :root { color-scheme: light dark; font: 16px/1.5 Inter, Helvetica, Arial, sans-serif }
  body { margin: 0; min-height: 100vh; display: grid; place-content: center; text-align: center }
  h1 { margin: 0; font-size: 22px }
  p { margin: 8px 24px; opacity: 0.7 }
</style>
<h1>Tavrin web platform</h1>
<p>This page is made for the web platform. The development service does not hold it.</p>
`;

export function registerPlatform(server: FastifyInstance) {
  server.get(`${basePrefixes.Platform}/web/index.html`, async (_request, reply) =>
    reply.type('text/html; charset=utf-8').send(page),
  );
}
