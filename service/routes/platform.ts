import { join } from 'node:path';
import fastifyStatic from '@fastify/static';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { listEvents } from '../data/events';
import { mimeTypes } from '../data/files/mimeTypes';
import { markets } from '../data/markets/markets';
import { writeHomePage } from '../data/web/homePage';
import { getMethodologyName, makeMethodologyGuide } from '../data/web/methodology';
import { plainPages, writePlainPage } from '../data/web/plainPages';
import { Refusal, type Service } from '../service';

const path = `${basePrefixes.Platform}/web`;
const html = 'text/html; charset=utf-8';

/** The address of a text page, as the sender of this request can reach it. */
export const getPageAddress = ({ protocol, host }: FastifyRequest, name: string) =>
  `${protocol}://${host}${path}/${name}`;

/** Remote configuration that makes the app's links open these pages. */
export const getPageSettings = (request: FastifyRequest): Record<string, string> =>
  Object.fromEntries(
    Object.entries(plainPages).flatMap(([name, { setting }]) =>
      setting ? [[setting, getPageAddress(request, name)]] : [],
    ),
  );

/** The pages that the app shows in its web sheet. */
export async function registerPlatform(server: FastifyInstance, service: Service) {
  // Players ask for parts of a file, which the plug-in can send.
  await server.register(fastifyStatic, {
    root: join(__dirname, '..', 'data', 'media'),
    prefix: `${path}/media/`,
    decorateReply: false,
  });

  server.get(`${path}/index.html`, async (_request, reply) =>
    reply.type(html).send(writeHomePage(service.library.reports)),
  );

  for (const [name, page] of Object.entries(plainPages)) {
    server.get(`${path}/${name}`, async (_request, reply) =>
      reply.type(html).send(writePlainPage(page)),
    );
  }

  for (const market of markets) {
    server.get(`${path}/${getMethodologyName(market)}`, async (_request, reply) =>
      reply.type(mimeTypes.pdf).send(makeMethodologyGuide(market, service.library.archive)),
    );
  }

  server.get<{ Params: { name: string } }>(`${path}/events/:name`, async ({ params }, reply) => {
    const event = listEvents().find(({ Link }) => Link === `events/${params.name}`);
    if (!event) throw new Refusal(404, 'There is no such event');
    const { Title: title, Type, Location, EventStartDate, Summary } = event;
    const start = new Date(EventStartDate).toUTCString().replace(':00 GMT', ' GMT');
    const paragraphs = [`<b>${Type}</b><br>${start}<br>${Location}`, Summary];
    return reply.type(html).send(writePlainPage({ title, paragraphs }));
  });
}
