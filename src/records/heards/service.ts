import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { forCards } from '@/services/http/waitForAnswer';
import { commoditiesShape } from '@/store/createFetchCommodityAction';
import { list, readAnswer, text } from '@/utils/shape';

export const HEARDS_DATATYPE = 'Heards';

const names = list(text);

const getUrl = (path: string) => `${configService.getEnv().Tavrin}/news/v1/newsAndInsights${path}`;

const getEntitled = async (kind: string, dataTypes: string): Promise<unknown> =>
  (await apiClient.get(getUrl(`/${kind}/entitled`), { ...forCards, params: { dataTypes } })).data;

/** What the user may filter by, for the kinds of content that are named. */
export const entitlementFiltersApi = {
  getHeardsForCommodityFilters: async (dataTypes: string) =>
    readAnswer(commoditiesShape, await getEntitled('commodities', dataTypes)),

  getEntitledGeographies: async (dataTypes: string) =>
    readAnswer(names, await getEntitled('geographies', dataTypes)),

  getEntitledServicelines: async (dataTypes: string) =>
    readAnswer(names, await getEntitled('servicelines', dataTypes)),

  /** The commodities under the given ones. */
  async getRolldownCommodityFilters(commodities: readonly string[], dataTypes: readonly string[]) {
    const { data } = await apiClient.post(
      getUrl('/commodities/rolldown'),
      { commodities, dataTypes },
      { isRepeatable: true },
    );
    return readAnswer(names, data);
  },
};
