import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { commoditiesShape } from '@/store/createFetchCommodityAction';
import { readAnswer } from '@/utils/shape';

/** What the user may filter by, for the kinds of content that are named. */
export const entitlementFiltersApi = {
  async getHeardsForCommodityFilters(dataTypes: string) {
    const url = `${configService.getEnv().Tavrin}/news/v1/newsAndInsights/commodities/entitled`;
    const { data } = await apiClient.get(url, { params: { dataTypes } });
    return readAnswer(commoditiesShape, data);
  },
};
