import { configService } from '@/config/configService';
import { getWebOrigin } from '@/platform/pages/webAddress';
import { apiClient } from '@/services/http/apiClient';
import { MissingRecordError } from '@/services/http/callEnd';
import { list, orElse, readAnswer, record, required, type Shape, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

const getUrl = (path: string) => `${configService.getEnv().Tavrin}/heards${path}`;

const get = async <Answer>(shape: Shape<Answer>, path: string) =>
  readAnswer(shape, (await apiClient.get(getUrl(path))).data);

/** The address is opened in a web view, where another kind of address could run a script. */
const webAddress: Shape<string> = {
  read: (value) => (typeof value === 'string' && getWebOrigin(value) ? value : undefined),
};

/** The ids of one dashboard for each theme, in China and elsewhere. */
type Variants = Partial<Record<'us' | 'usDarkTheme' | 'cac' | 'cacDarkTheme', string>>;

const topicPageShape = record<{ dashboards: Variants[] }>({
  dashboards: list(
    record<Variants>({ us: text, usDarkTheme: text, cac: text, cacDarkTheme: text }),
  ),
});

export async function getTopicQuicksight(
  serviceLine: string,
  topic: string,
  isDarkTheme: boolean,
  isChinaUser: boolean,
) {
  const query = `serviceLine=${encodeURIComponent(serviceLine)}&commodity=${encodeURIComponent(topic)}`;
  const { dashboards } = await get(topicPageShape, `/v2/topic-pages?${query}`);
  const { us, usDarkTheme, cac, cacDarkTheme } = dashboards[0] ?? {};
  const [light, dark] = isChinaUser && cac ? [cac, cacDarkTheme] : [us, usDarkTheme];
  const id = (isDarkTheme && dark) || light;
  if (!id) throw new MissingRecordError('The topic has no dashboard');
  return get(
    record<{ url: string }>({ url: required(webAddress) }),
    `/v1/quicksight/dashboard/${toSegment(id)}`,
  );
}

/** The ids of a report; it exists only if both are there. */
export type ReportPlace = { ReportID?: string; WorkspaceID?: string; ReportSection?: string };
export type SubDashboard = ReportPlace & { Name: string };
export type DashboardTab = SubDashboard & { SubTabs: SubDashboard[] };

const placeMembers = { ReportID: text, WorkspaceID: text, ReportSection: text };
const namedMembers = { ...placeMembers, Name: required(text) };

const structureShape = record<ReportPlace & { Tabs: DashboardTab[] }>({
  ...placeMembers,
  Tabs: list(
    record<DashboardTab>({ ...namedMembers, SubTabs: list(record<SubDashboard>(namedMembers)) }),
  ),
});

type EmbedParams = {
  Type: string;
  EmbedToken: { token: string };
  EmbedReport: { EmbedUrl: string }[];
};

const embedParamsShape = record<EmbedParams>({
  Type: orElse(text, 'Report'),
  EmbedToken: required(record<{ token: string }>({ token: required(text) })),
  EmbedReport: list(record<{ EmbedUrl: string }>({ EmbedUrl: required(webAddress) })),
});

const EMBED_TOKEN = 1;
const ALL_PERMISSIONS = 7;
const MOBILE_PORTRAIT = 2;

export const getDashboardsStructure = (dashboardName: string) =>
  get(structureShape, `/v2/powerbi/dashboard?dashboardName=${encodeURIComponent(dashboardName)}`);

/** The configuration with which the client library embeds a report. */
export async function getPowerBIConfig(
  reportId: string,
  workspaceId: string,
  reportSection?: string,
) {
  const { data } = await apiClient.post(
    getUrl('/v2/powerbi/embedparams'),
    {
      reportId,
      workspaceId,
    },
    { isRepeatable: true },
  );
  const { Type, EmbedToken, EmbedReport } = readAnswer(embedParamsShape, data);
  const address = EmbedReport[0]?.EmbedUrl;
  if (!address) throw new MissingRecordError('The report has no address');
  return {
    type: Type.toLowerCase(),
    tokenType: EMBED_TOKEN,
    accessToken: EmbedToken.token,
    embedUrl: reportSection ? `${address}&pageName=${encodeURIComponent(reportSection)}` : address,
    permissions: ALL_PERMISSIONS,
    settings: {
      filterPaneEnabled: false,
      navContentPaneEnabled: true,
      layoutType: MOBILE_PORTRAIT,
    },
  };
}

export type EmbedConfiguration = Awaited<ReturnType<typeof getPowerBIConfig>>;
