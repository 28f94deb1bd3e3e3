import { type AxiosRequestConfig, isAxiosError } from 'axios';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { getFilterName } from '@/features/commodityMenu/analyticsFacets';
import { getZeltPlusSector } from '@/features/commodityMenu/sectors';
import { LONG_TEXT, readInPieces } from '@/platform/network/longText';
import { getTimeSeriesHeaders } from '@/records/search/service';
import { resultsOf } from '@/records/series/shapes';
import { apiClient } from '@/services/http/apiClient';
import { isNotFound } from '@/services/http/callEnd';
import { changeRecord } from '@/services/http/changeRecord';
import { makeOnce } from '@/services/http/makeOnce';
import { forSave } from '@/services/http/timeToWrite';
import { readAnswer, type Shape } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { parseInSlices, tryParse } from './parseInSlices';
import { narrows, toCondition } from './rules/queries';
import {
  analyticPageShape,
  analyticsFacetsShape,
  dataAnswerShape,
  searchAnswerShape,
  symbolHistoryShape,
} from './shapes';
import {
  ANALYTICS_DATA_TYPES as TYPES,
  DOE_SYMBOLS_CONSTANT,
  FILTER_NAMES,
  TIME_PERIODS,
} from './templateConstants';
import type { AnalyticPage, AnalyticsFacet, SavedFacetFilter, Template } from './types';

type SearchRequest = Template & { filterQuery: string; PointInTime?: string };

export type DataRequest = Partial<Template> & {
  filterQuery: string;
  period?: { From: string; To?: string };
  pageNumber: number;
  pageSize: number;
  pointInTime?: string;
  load?: string;
  frequency?: string;
  commodity?: readonly string[];
  ReferenceYear?: string;
  filterData?: readonly AnalyticsFacet[];
  targetUOM?: string;
  targetCurrency?: string;
  TimePeriod?: string;
};

type HistoryRequest = {
  fromDate?: string;
  toDate?: string;
  pageNumber: number;
  symbols?: readonly string[];
};

const getSeriesUrl = (path: string) =>
  `${configService.getEnv().analyticsTimeSeriesApiUrl}/${path}`;

const getURL = () =>
  `${configService.getEnv().analyticsPagesApiUrl}/user-preferences/v1/configurations/analyticPages`;

const getAnalyticPagesHeaders = () => ({
  headers: { appkey: configService.getEnv().analyticsPagesAppKey },
});

/** These services do not understand "+" as a blank. */
const objectToQueryString = (params: Record<string, string>) =>
  Object.entries(params)
    .map((pair) => pair.map(encodeURIComponent).join('='))
    .join('&');

function getQuery({ sector, dataType, filterQuery }: Partial<Template> & { filterQuery: string }) {
  const dataSet = dataType ? `datatype: "${dataType}" and sector: "${sector}" and ` : '';
  // Only as a whole word, because a key may end in these letters.
  return `${dataSet}${filterQuery}`.replace(/ +and *$/, '');
}

const typesWithCapitalPointInTime: readonly unknown[] = [
  TYPES.FlowVolume,
  TYPES.DEMAND,
  TYPES.SUPPLY,
];

/** Members that only some data types need. */
function getOwnMembers(request: DataRequest) {
  const { load, frequency, ReferenceYear = '', commodity = [], filterData = [] } = request;
  switch (request.dataType) {
    case TYPES.ELECTRICITY_DEMAND:
      return {
        DataFilter: load ? `Load: "${load}"` : undefined,
        Aggregate: frequency || undefined,
      };
    case TYPES.PRODUCTION_COSTS:
      return { PointInTime: ReferenceYear, dataFilter: `referenceYear: "${ReferenceYear}"` };
    case TYPES.DoeOilInventory:
      return narrows(commodity, filterData, FILTER_NAMES.Commodity)
        ? { dataFilter: toCondition(FILTER_NAMES.Commodity, commodity) }
        : {};
    case TYPES.CrudeSupplyRisk:
      return request.TimePeriod === TIME_PERIODS.Latest ? { status: 'current' } : {};
    default:
      return {};
  }
}

function getDataBody(request: DataRequest) {
  const { dataType, period, pointInTime, TimePeriod } = request;
  const isUndated = dataType === TYPES.CrudeSupplyRisk && TimePeriod !== TIME_PERIODS.Custom;
  const { From = '', To = '' } = isUndated ? {} : (period ?? {});
  return {
    page: request.pageNumber,
    pagesize: request.pageSize,
    query: getQuery(request),
    ...(period && { From, To }),
    [typesWithCapitalPointInTime.includes(dataType) ? 'PointInTime' : 'pointInTime']:
      pointInTime || undefined,
    ...getOwnMembers(request),
    targetUOM: request.targetUOM || undefined,
    targetCurrency: request.targetCurrency || undefined,
  };
}

/** Requests rows. A search has no pages, and there may be more values than fit on one. */
async function postForRows<Answer extends { results: unknown[] }>(
  path: string,
  body: object,
  shape: Shape<Answer>,
) {
  try {
    const { data } = await apiClient.post<string | Blob>(getSeriesUrl(path), body, {
      ...getTimeSeriesHeaders(),
      responseType: LONG_TEXT,
      isRepeatable: true,
    });
    return await parseInSlices(readInPieces(data), (answer) => readAnswer(shape, answer));
  } catch (error) {
    // Keeps the id of the answer, which support needs when the user reports the failure.
    if (isAxiosError<unknown>(error) && error.response?.data) {
      error.response.data = tryParse(await readInPieces(error.response.data as string | Blob)());
    }
    throw error;
  }
}

/** The requests of the templates. Callers handle the failures. */
export const timeSeriesApi = {
  getTimeSeriesSearchData: (request: SearchRequest) =>
    postForRows(
      `${AppConstants.ANALYTICS_TIMESERIES}/search`,
      { query: getQuery(request), PointInTime: request.PointInTime || undefined },
      searchAnswerShape,
    ),

  getTimeSeriesPricesData: (request: DataRequest) =>
    postForRows(`${AppConstants.ANALYTICS_TIMESERIES}/data`, getDataBody(request), dataAnswerShape),

  /** The facets of `dataType` that the template of the type `fieldsOf` offers. */
  async getFiltersData({ sector, dataType }: Template, fieldsOf = dataType) {
    const query = objectToQueryString({
      Query: `sector:${sector} and datatype:${dataType}`,
      name: getFilterName(fieldsOf),
    });
    const { data } = await apiClient.get(
      getSeriesUrl(`${AppConstants.ANALYTICS_FACETS_BASE}?${query}`),
      getTimeSeriesHeaders(),
    );
    return readAnswer(analyticsFacetsShape, data || []);
  },

  async getSymbolHistory({ fromDate = '', toDate = '', pageNumber, symbols }: HistoryRequest) {
    const { data } = await apiClient.post(
      `${configService.getEnv().Tavrin}/${AppConstants.ANALYTICS_DOE_HISTORY}`,
      {
        bates: ['w', 'u'],
        page: pageNumber,
        symbols: symbols?.length ? symbols : DOE_SYMBOLS_CONSTANT,
        ...((fromDate || toDate) && { fromDate, toDate }),
      },
      { isRepeatable: true },
    );
    return readAnswer(symbolHistoryShape, data);
  },

  async getFacetsUserPreferences({ sector, dataType }: Template, config?: AxiosRequestConfig) {
    const [sectorText, typeText] = [sector, dataType.toLowerCase()].map((one) =>
      JSON.stringify(one),
    );
    const configKey = `{ "sector": ${sectorText}, "dataType": ${typeText} }`;
    const { data } = await apiClient.get(`${getURL()}?${objectToQueryString({ configKey })}`, {
      ...getAnalyticPagesHeaders(),
      ...config,
    });
    return data ? readAnswer(resultsOf(analyticPageShape), data).results : [];
  },

  /** `change` gets the saved filters, if there are any. Returns those that are saved then. */
  async postFacetsUserPreferences(
    template: Template,
    change: (saved?: SavedFacetFilter[]) => SavedFacetFilter[],
  ): Promise<SavedFacetFilter[]> {
    const headers = getAnalyticPagesHeaders();
    const changeExisting = () =>
      changeRecord<AnalyticPage>({
        id: `${template.sector} ${template.dataType}`,
        read: async () => (await timeSeriesApi.getFacetsUserPreferences(template, forSave))[0],
        change: (latest) => ({
          ...latest,
          payload: { ...latest.payload, facetFilter: change(latest.payload.facetFilter) },
        }),
        async write({ id, payload }) {
          await apiClient.patch(`${getURL()}/${toSegment(id)}`, { payload }, headers);
        },
      });
    const configKey = {
      sector: getZeltPlusSector(template.sector),
      dataType: template.dataType.toLowerCase(),
    };
    const payload = { toggleChart: false, toggleTranspose: false, grid: {}, facetFilter: change() };

    return makeOnce<SavedFacetFilter[]>({
      // Another device may have created it meanwhile.
      mayExist: true,
      find: () =>
        changeExisting().then(
          (saved) => saved.payload.facetFilter,
          (error: unknown) => {
            if (!isNotFound(error)) throw error;
            return undefined;
          },
        ),
      async make() {
        await apiClient.post(getURL(), { payload, configKey }, headers);
        return payload.facetFilter;
      },
    });
  },
};
