import { randomUUID } from 'node:crypto';
import cors from '@fastify/cors';
import formbody from '@fastify/formbody';
import websocket from '@fastify/websocket';
import fastify, { type FastifyError } from 'fastify';

import { createAlertDesk } from './alerts/alertDesk';
import { findBase, needsToken, pathOf } from './bases';
import { registerControl } from './control';
import { createLiveMarket } from './live/liveMarket';
import { createRealtime } from './realtime';
import { createRequestLog } from './requestLog';
import { registerAlerts } from './routes/alerts';
import { registerAnalyticsTables } from './routes/analyticsTables';
import { registerAnalyticPages } from './routes/analyticPages';
import { registerChat } from './routes/chat';
import { registerCharting } from './routes/charting';
import { registerHeards } from './routes/heards';
import { registerDashboards } from './routes/dashboards';
import { registerEvents } from './routes/events';
import { registerIdentity } from './routes/identity';
import { registerLmeSession } from './routes/lmeSession';
import { registerMaps } from './routes/maps';
import { registerMedia } from './routes/media';
import { registerMenus } from './routes/menus';
import { registerMOC } from './routes/moc';
import { registerNews } from './routes/news';
import { registerNotifications } from './routes/notifications';
import { registerPlatform } from './routes/platform';
import { registerPreferences } from './routes/preferences';
import { registerPrices } from './routes/prices';
import { registerProfile } from './routes/profile';
import { registerSearch } from './routes/search';
import { registerStructuredHeards } from './routes/structuredHeards';
import { registerTimeSeries } from './routes/timeSeries';
import { registerTopics } from './routes/topics';
import { registerUpstreamData } from './routes/upstreamData';
import { registerVendor } from './routes/vendor';
import { registerWatchlists } from './routes/watchlists';
import { registerWorkspaces } from './routes/workspaces';
import { requireBody } from './requireBody';
import { createService } from './service';
import { serveWebBuild } from './webBuild';

type ServerOptions = {
  seedScale: number;
  tokenKey?: string;
  pace: number;
  dist?: string;
  isAfterClose: boolean;
};

export async function createServer({
  seedScale,
  pace,
  tokenKey,
  dist,
  isAfterClose,
}: ServerOptions) {
  const server = fastify({
    bodyLimit: 20 * 1024 * 1024,
    // So that a test can end while a request is still delayed.
    forceCloseConnections: true,
    routerOptions: { maxParamLength: 2000 },
  });
  const service = createService(seedScale, tokenKey);

  await server.register(cors, {
    origin: '*',
    methods: ['GET', 'POST', 'PUT', 'PATCH', 'DELETE'],
    allowedHeaders: [
      'authorization',
      'appkey',
      'authtype',
      'country',
      'cache-control',
      'accept-language',
      'content-type',
      'x-origin-app',
      'x-origin-app-url',
      'x-preferred-language',
    ],
    exposedHeaders: ['x-countries', 'x-type-of-user', 'x-symbolhistory-response-code'],
    maxAge: 600,
  });
  await server.register(formbody);
  await server.register(websocket);

  // The app sends the content type JSON even without a body.
  server.addContentTypeParser('application/json', { parseAs: 'string' }, (_request, body, done) => {
    try {
      done(null, body === '' ? undefined : JSON.parse(String(body)));
    } catch {
      done(Object.assign(new Error('The body is not JSON'), { statusCode: 400 }));
    }
  });

  const requestLog = createRequestLog(server, service);

  server.addHook('preHandler', async (request) => {
    const found = findBase(pathOf(request.url));
    if (found && needsToken(found.base) && found.base !== 'realtime') service.admit(request);
    if (found) requireBody(request);
  });

  server.setErrorHandler((error: FastifyError, _request, reply) => {
    const status = error.statusCode ?? 500;
    if (status >= 500) console.error(error);
    return reply.status(status).send({ CorrelationId: randomUUID(), Message: error.message });
  });

  const realtime = createRealtime(server, service);
  const vendor = registerVendor(server, service);
  const alertDesk = createAlertDesk(service, vendor);
  const liveMarket = createLiveMarket({ service, realtime, vendor, alertDesk }, pace);
  server.addHook('preClose', async () => liveMarket.setPace(0));
  registerControl(server, { service, requestLog, realtime, vendor, liveMarket, alertDesk });
  registerIdentity(server, service);
  registerProfile(server, service);
  registerMenus(server, service);
  registerNews(server, service);
  registerHeards(server, service);
  registerStructuredHeards(server, service);
  registerMedia(server, service);
  registerMaps(server, service);
  registerUpstreamData(server);
  registerAnalyticsTables(server);
  registerAlerts(server, service, alertDesk);
  registerNotifications(server, service, alertDesk);
  await registerPlatform(server, service);
  registerChat(server, service);
  registerPrices(server, service);
  registerTopics(server, service);
  registerDashboards(server);
  registerEvents(server);
  registerCharting(server, service);
  registerSearch(server, service);
  registerTimeSeries(server);
  registerAnalyticPages(server, service);
  registerPreferences(server, service);
  registerWatchlists(server);
  registerWorkspaces(server, service);
  registerMOC(server, service, { isAfterClose });
  registerLmeSession(server, { service, realtime });
  await serveWebBuild(server, dist);

  return server;
}
