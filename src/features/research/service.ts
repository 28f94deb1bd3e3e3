import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { ANALYTICS_AND_RESEARCH } from '@/hub/names';
import { newsApi } from '@/records/articles/service';
import { getBriefingTypes, spotlightDefaultContentType } from '@/records/facets/newsFacets';
import { apiClient } from '@/services/http/apiClient';
import type { UserFlags } from '@/store/user/userFlags';
import { list, orElse, readAnswer, record, required, text } from '@/utils/shape';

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

const eventsShape = list(
  record<AnalyticsEvent>({
    Title: required(text),
    Link: orElse(text, ''),
    Summary: orElse(text, ''),
    EventStartDate: text,
    Location: text,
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
