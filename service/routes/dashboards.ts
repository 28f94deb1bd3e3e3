import { randomUUID } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { writeReport } from '../data/dashboards/frame';
import { listPlaces, makeMonitor, makeOutages } from '../data/dashboards/reports';
import { markets } from '../data/markets/markets';
import { Refusal } from '../service';

const pages = `${basePrefixes.Platform}/dashboards`;
const html = 'text/html; charset=utf-8';

const getAddress = ({ protocol, host }: FastifyRequest, page: string) =>
  `${protocol}://${host}${pages}/${page}`;

/** Remote configuration that makes the app load the client library from this server. */
export const getDashboardSettings = (request: FastifyRequest) => ({
  powerbi_client_url: getAddress(request, 'powerbi.min.js'),
});

const outageIds = { us: 'outages-us', usDarkTheme: 'outages-us-dark', cac: 'outages-cac' };

export const listTopicDashboards = (topic: string) =>
  topic === 'Refinery Outages' ? [outageIds] : [];

/** Shows nothing until the client library passes a token, as real reports do. */
const awaitToken = `
document.body.hidden = true;
addEventListener('message', ({ data, source }) => {
  if (data.url !== '/report/load' || !data.body.accessToken) return;
  document.body.hidden = false;
  source.postMessage({ headers: data.headers, statusCode: 202 }, '*');
});`;

/** The embedded dashboards: the requests that open them, and their pages. */
export function registerDashboards(server: FastifyInstance) {
  const path = `${basePrefixes.Tavrin}/heards`;

  server.get<{ Params: { id: string } }>(`${path}/v1/quicksight/dashboard/:id`, async (request) => {
    const { id } = request.params;
    if (!Object.values(outageIds).includes(id))
      throw new Refusal(404, `There is no dashboard ${id}`);
    return { url: getAddress(request, `outages/${id}`) };
  });

  server.get<{ Params: { id: string } }>(`${pages}/outages/:id`, async ({ params }, reply) =>
    reply.type(html).send(writeReport(makeOutages(), { isDark: params.id.endsWith('dark') })),
  );

  server.get<{ Querystring: { dashboardName?: string } }>(
    `${path}/v2/powerbi/dashboard`,
    async ({ query: { dashboardName = '' } }) => {
      const name = dashboardName.replaceAll('_', ' ');
      const market = markets.find(({ sector }) => name === `${sector} Monitor`);
      if (!market) throw new Refusal(404, `There is no dashboard ${dashboardName}`);
      const toPage = (Name: string, ReportSection = Name.toLowerCase()) => ({
        Name,
        ReportID: market.serviceLine,
        WorkspaceID: 'market-monitors',
        ReportSection,
      });
      return {
        Tabs: [
          toPage('Demand'),
          toPage('Production'),
          { Name: 'Trade', SubTabs: [toPage('Imports'), toPage('Exports')] },
          { Name: 'Regions', SubTabs: listPlaces(market.sector).map((one) => toPage(one, one)) },
        ],
      };
    },
  );

  server.post<{ Body: { reportId: string; workspaceId: string } }>(
    `${path}/v2/powerbi/embedparams`,
    async (request) => {
      const { reportId, workspaceId: groupId } = request.body;
      const query = new URLSearchParams({ reportId, groupId });
      return {
        Type: 'Report',
        EmbedToken: { token: randomUUID() },
        EmbedReport: [{ EmbedUrl: getAddress(request, `reportEmbed?${query}`) }],
      };
    },
  );

  server.get<{ Querystring: { reportId?: string; pageName?: string } }>(
    `${pages}/reportEmbed`,
    async ({ query: { reportId, pageName = 'demand' } }, reply) => {
      const market = markets.find(({ serviceLine }) => serviceLine === reportId);
      const report = market && makeMonitor(market.sector, pageName);
      if (!report) throw new Refusal(404, 'There is no such report');
      return reply.type(html).send(writeReport(report, { script: awaitToken }));
    },
  );

  server.get(`${pages}/powerbi.min.js`, async (_request, reply) =>
    reply
      .type('text/javascript')
      .send(await readFile(require.resolve('powerbi-client/dist/powerbi.min.js'))),
  );
}
