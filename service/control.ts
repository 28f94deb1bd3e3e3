import type { FastifyInstance, FastifyRequest } from 'fastify';

import type { AlertDesk } from './alerts/alertDesk';
import type { HeardOrder } from './data/heards/heardDesk';
import { markets } from './data/markets/markets';
import { writeBreakingNews } from './data/news/writeBreakingNews';
import { fromArticle, fromPrice, fromReport, type Notification } from './data/notifications';
import { createRandom } from './data/random';
import { publishIssue } from './data/reports/createReports';
import type { User } from './data/users';
import { isRecord } from './isRecord';
import type { LiveMarket } from './live/liveMarket';
import { reportHeard } from './live/newHeards';
import { dataTypes, type DataType, type Realtime } from './realtime';
import type { AnswerRule, RequestLog } from './requestLog';
import type { VendorLink } from './routes/vendor';
import { Refusal, type Service } from './service';
import type { VendorConfig, VendorFlags } from './vendor';

type Controlled = {
  service: Service;
  requestLog: RequestLog;
  realtime: Realtime;
  vendor: VendorLink;
  liveMarket: LiveMarket;
  alertDesk: AlertDesk;
};

type UserChange = Partial<Pick<User, 'pages' | 'countries' | 'typeOfUser' | 'profile'>>;

/** A message of the realtime channel, with the members that a message about an article has. */
type ArticleNotice = {
  id?: string;
  contentType?: string;
};

type PushOrder = {
  type?: 'received' | 'response';
  extras?: Record<string, string>;
};

/** The member by which the app tells notifications of one type apart. */
const notificationKeys = new Map(
  Object.entries({
    PRICING: 'symbol',
    NEWS: 'id',
    PUBLICATION: 'id',
    'WRD-OUTAGES-YIELDS': 'refineryId',
  } satisfies Record<Notification['dataType'], string>),
);

function checkNotification({ dataType, notification }: Partial<Notification>) {
  const key = notificationKeys.get(dataType ?? '');
  if (key && isRecord(notification) && key in notification) return;
  const example = { dataType: 'PRICING', notification: { symbol: 'PCA123' } };
  const kinds = [...notificationKeys].map((kind) => kind.join(' with '));
  throw new Refusal(400, `Send one of ${kinds.join(', ')}, such as ${JSON.stringify(example)}`);
}

type Subject = { symbol?: string; id?: string };

/** Looks up what a notification names only by its key. */
function describe({ library }: Service, { symbol = '', id = '' }: Subject) {
  const price = library.priceDesk.find(symbol);
  const article = library.newsroom.find(id);
  const report = library.reports.find(({ item }) => item.Id === id);
  return {
    ...(price && fromPrice(price, library.priceDesk.getHistory(price))),
    ...(article && fromArticle(article)),
    ...(report && fromReport(report)),
  };
}

function checkNumber(name: string, value: unknown) {
  if (typeof value === 'number' && value >= 0) return;
  throw new Refusal(400, `${name} must be a number, 0 or more`);
}

function checkSector(sector: string | undefined) {
  const sectors = new Set(markets.map((market) => market.sector));
  if (sector === undefined || sectors.has(sector)) return;
  throw new Refusal(400, `sector must be one of ${[...sectors].join(', ')}`);
}

function comesFromThisMachine({ socket }: FastifyRequest) {
  const from = socket.remoteAddress?.replace(/^::ffff:/, '') ?? '';
  const own = socket.localAddress?.replace(/^::ffff:/, '');
  return from === '::1' || from.startsWith('127.') || from === own;
}

/** The app asks for an article as soon as it is told of it, so the article has to exist. */
function bringOut({ service, alertDesk }: Controlled, { id, contentType }: ArticleNotice) {
  const { archive, newsroom } = service.library;
  if (!id || !contentType || newsroom.find(id)) return;
  const article = writeBreakingNews(archive, { id, contentType, time: Date.now() });
  newsroom.publish(article);
  alertDesk.tellOfArticle(article);
}

type PriceNotice = {
  symbol?: string;
  value?: number | string;
  dateTime?: string;
};

/** The price's page and history have to agree with the message. */
function assess({ service, alertDesk }: Controlled, { symbol, value, dateTime }: PriceNotice) {
  if (!symbol) return;
  service.library.priceDesk.assess(symbol, Number(value), Date.parse(dateTime ?? ''));
  alertDesk.tellOfPrice(symbol);
}

/** Steers the service, for tests and by hand. */
export function registerControl(server: FastifyInstance, controlled: Controlled) {
  const { service, requestLog, realtime, vendor, liveMarket, alertDesk } = controlled;

  function requireUser(email: string) {
    const user = service.findUser(email);
    if (!user) throw new Refusal(404, `There is no user ${email}`);
    return user;
  }

  server.register(
    async (control) => {
      control.addHook('onRequest', async (request) => {
        if (!comesFromThisMachine(request)) throw new Refusal(403, 'Only this machine may do that');
      });
      // A call without a body gets the route's own answer about what is missing.
      control.addHook('preHandler', async (request) => {
        request.body ??= {};
      });

      control.get('/requests', async () => requestLog.requests.current);
      control.delete('/requests', async (_request, reply) => {
        requestLog.requests.current = [];
        return reply.status(204).send();
      });

      control.put<{ Body: AnswerRule[] }>('/answers', async ({ body }, reply) => {
        requestLog.setRules(Array.isArray(body) ? body : [body]);
        return reply.status(204).send();
      });
      control.delete('/answers', async (_request, reply) => {
        requestLog.setRules([]);
        return reply.status(204).send();
      });
      control.delete('/held', async (_request, reply) => {
        requestLog.letGo();
        return reply.status(204).send();
      });

      control.post<{ Body: { dataType: DataType; message: ArticleNotice & PriceNotice } }>(
        '/realtime',
        async ({ body }) => {
          if (!dataTypes.includes(body.dataType)) {
            throw new Refusal(400, `dataType must be one of ${dataTypes.join(', ')}`);
          }
          if (!isRecord(body.message)) {
            throw new Refusal(400, 'message must be a record, such as {"symbol": "PCA123"}');
          }
          if (body.dataType === 'articles') bringOut(controlled, body.message);
          if (body.dataType === 'pricing') assess(controlled, body.message);
          return { sent: realtime.publish(body.dataType, body.message) };
        },
      );
      control.delete<{ Querystring: { seconds?: string } }>(
        '/realtime',
        async ({ query: { seconds = 0 } }) => ({ closed: realtime.closeAll(Number(seconds)) }),
      );

      control.put<{ Body: { pace: number } }>('/live', async ({ body: { pace } }) => {
        checkNumber('pace', pace);
        liveMarket.setPace(pace);
        return { pace };
      });

      control.patch<{ Params: { email: string }; Body: UserChange }>(
        '/users/:email',
        async ({ params, body }) => {
          const user = requireUser(params.email);
          const profile = body.profile && { ...user.profile, ...body.profile };
          Object.assign(user, body, profile && { profile });
          const { password: _password, ...shown } = user;
          return shown;
        },
      );

      control.post<{ Params: { email: string }; Body: Notification }>(
        '/users/:email/notifications',
        async ({ params, body }, reply) => {
          const user = requireUser(params.email);
          checkNotification(body);
          const notification = { ...describe(service, body.notification), ...body.notification };
          alertDesk.addToFeed(user, { ...body, notification });
          return reply.status(204).send();
        },
      );

      control.post<{ Body: { code: string } }>('/reports', async ({ body: { code } }) => {
        const { reports } = service.library;
        const latest = reports.find(({ item }) => item.PackageShortCode === code);
        if (!latest) {
          const known = reports[0]?.item.PackageShortCode;
          throw new Refusal(
            404,
            `There is no report with the code "${code}", but one with "${known}"`,
          );
        }
        const issue = publishIssue(reports, latest, Date.now());
        alertDesk.tellOfReport(issue);
        return issue.item;
      });

      control.post<{ Body: HeardOrder & { count?: number } }>('/heards', async ({ body }) => {
        const { count = 1, sector, isStructured = false } = body;
        checkNumber('count', count);
        checkSector(sector);
        const random = createRandom(String(performance.now()));
        return Array.from({ length: count }, () =>
          reportHeard(controlled, random, { sector, isStructured }),
        );
      });

      control.put<{ Body: VendorFlags }>('/flags', async ({ body }) =>
        Object.assign(service.flags.current, body),
      );
      control.put<{ Body: VendorConfig }>('/config', async ({ body }) =>
        Object.assign(service.config.current, body),
      );
      control.put<{ Body: { lifetime: number } }>('/token', async ({ body }) => {
        checkNumber('lifetime', body.lifetime);
        service.tokenLifetime.current = body.lifetime;
        return { lifetime: body.lifetime };
      });
      control.put<{ Body: { lag: number } }>('/savedSearches', async ({ body }) => {
        checkNumber('lag', body.lag);
        service.savedSearchLag.current = body.lag;
        return { lag: body.lag };
      });

      control.get('/events', async () => vendor.events.current);
      control.delete('/events', async (_request, reply) => {
        vendor.events.current = [];
        return reply.status(204).send();
      });

      control.post<{ Body: PushOrder & Record<string, string> }>('/push', async ({ body }) => {
        const { type = 'received', extras = body } = body;
        return { sent: vendor.push({ type, extras }) };
      });

      control.post('/reset', async (_request, reply) => {
        service.memory.reset();
        service.tokens.reset();
        liveMarket.reset();
        // They are refused, now that their tokens are withdrawn.
        requestLog.letGo();
        return reply.status(204).send();
      });
    },
    { prefix: '/control' },
  );
}
