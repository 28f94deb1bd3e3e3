import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import type { Commodity } from '@/store/createFetchCommodityAction';

/** What the user may filter by, for the kinds of content that are named. */
export const entitlementFiltersApi = {
  async getHeardsForCommodityFilters(dataTypes: string) {
    const url = `${configService.getEnv().Tavrin}/news/v1/newsAndInsights/commodities/entitled`;
    return (await apiClient.get<Commodity[] | undefined>(url, { params: { dataTypes } })).data;
  },
};
