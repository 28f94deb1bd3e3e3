import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { ANALYTICS_AND_RESEARCH } from '@/hub/names';
import { getPlainText } from '@/records/articles/newsItemSummary';
import { newsApi } from '@/records/articles/service';
import { getBriefingTypes, spotlightDefaultContentType } from '@/records/facets/newsFacets';
import { apiClient } from '@/services/http/apiClient';
import type { UserFlags } from '@/store/user/userFlags';
import { list, orElse, readAnswer, record, required, type Shape, text } from '@/utils/shape';

/** A coming conference or webinar. */
export type AnalyticsEvent = {
  Title: string;
  Link: string;
  Summary: string;
  EventStartDate?: string;
  Location?: string;
  Type?: string;
  Commodity: string[];
  Region: string[];
};

/** A text of the events can hold tags and character references, as headlines do. */
const markup: Shape<string> = {
  read(value) {
    const html = text.read(value);
    return html === undefined ? undefined : getPlainText(html);
  },
};

const eventsShape = list(
  record<AnalyticsEvent>({
    Title: required(markup),
    Link: orElse(text, ''),
    Summary: orElse(markup, ''),
    EventStartDate: text,
    Location: markup,
    Type: text,
    Commodity: list(text),
    Region: list(text),
  }),
);

export const analyticsEventsApi = {
  async getEvents(request: { sectors?: string[]; pageSize: number }) {
    const url = `${configService.getEnv().Tavrin}/news/v1/search/events`;
    return readAnswer(
      eventsShape,
      (await apiClient.post(url, request, { isRepeatable: true })).data,
    );
  },
};

/** One service line may stand for several sectors. */
export const splitSectors = (sectors: string) => sectors.split(',').map((one) => one.trim());

export type ResearchSubject = {
  serviceLine: string;
  commodity: readonly string[];
  geography: readonly string[];
};

/** Finds out which of the optional tabs have content. */
export async function findResearchContent(
  { serviceLine, commodity, geography }: ResearchSubject,
  flags: UserFlags,
) {
  const filters = { commodity, region: geography, sector: serviceLine ? [serviceLine] : [] };
  const search = { page: 1, subjectType: '' };
  const findArticles = (contentType: readonly string[]) =>
    newsApi.getSpotlights({ ...search, pageSize: 5, filters: { ...filters, contentType } });

  const [featured, spotlights, briefings] = await Promise.all([
    newsApi.getReports({
      ...search,
      query: '""',
      dataType: `${ANALYTICS_AND_RESEARCH.Featured}_${serviceLine}`,
      isFromAnalyticsResearch: true,
      filters: { ...filters, contentType: [AppConstants.REPORT_TYPE.researchReports] },
    }),
    findArticles(spotlightDefaultContentType),
    findArticles(getBriefingTypes(flags)),
  ]);
  return {
    hasFeatured: featured.Items.length > 0,
    hasSpotlights: spotlights.Items.length > 0,
    hasBriefings: briefings.Items.length > 0,
  };
}
