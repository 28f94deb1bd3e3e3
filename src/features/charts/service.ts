import { configService } from '@/config/configService';
import { getTimeSeriesHeaders } from '@/records/search/service';
import * as shapes from '@/records/series/shapes';
import type { Calculation, NonTimeSeriesDataSet } from '@/records/series/types';
import { apiClient } from '@/services/http/apiClient';
import { getHeaders, getPreferencesUrl, getPublicPreferencesUrl } from '@/services/userPreferences';
import { list, readAnswer, record, required, type Shape, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { findLastLayout, getChartMetaData, getLayoutQuery, LAYOUT_TYPE } from './layoutSummaries';
import { type LayoutConfiguration, layoutShape } from './shapes';
import type { CalculationDraft } from './types';

type Query = Record<string, string>;
type Options = { headers?: Record<string, string>; params?: object; isForSave?: boolean };

/** The chosen values of a facet; an empty list means all. */
export type ChosenFacet = { key: string; values: readonly string[] };

const get = async <Answer>(shape: Shape<Answer>, url: string, options?: Options) =>
  readAnswer(shape, (await apiClient.get(url, options)).data);

/** For requests that only read, so that they may be repeated. */
const post = async <Answer>(shape: Shape<Answer>, url: string, body: object, options?: Options) =>
  readAnswer(shape, (await apiClient.post(url, body, { ...options, isRepeatable: true })).data);

const searchUrl = (path: string) => `${configService.getEnv().Tavrin}/search/v1${path}`;
const chartingUrl = (path: string) => searchUrl(`/advancedcharting${path}`);
const calculationUrl = (path = '') =>
  `${configService.getEnv().Tavrin}/heards/v1/calculation${path}`;
const timeSeriesUrl = (path: string) =>
  `${configService.getEnv().analyticsTimeSeriesApiUrl}${path}`;

/** The path comes from a record of the service. Simply appended, it could lead to another host. */
function dataSetUrl(path: string) {
  if (!path.startsWith('/')) throw new Error('The data set has no path of the service');
  return `${configService.getEnv().analyticsApiUrl}${path}`;
}

const layoutUrl = (id: string, isPublic: boolean) =>
  isPublic
    ? `${getPublicPreferencesUrl(LAYOUT_TYPE)}/${toSegment(id)}`
    : getPreferencesUrl(LAYOUT_TYPE, id);

const formEncode = (query: Query) => new URLSearchParams(query).toString();

const writeCurveQuery = (query: Query) =>
  Object.entries(query)
    .map(([name, value]) => `${encodeURI(name)}=${encodeURIComponent(value)}`)
    .join('&');

async function getSavedCharts(isForwardCurve = false) {
  const chartType = isForwardCurve ? 'forwardCurves' : 'AdvancedCharting';
  const load = (url: string) =>
    get(shapes.resultsOf(layoutShape), `${url}?${getLayoutQuery(chartType)}`, getHeaders());
  const [own, shared] = await Promise.all([
    load(getPreferencesUrl(LAYOUT_TYPE)),
    load(getPublicPreferencesUrl(LAYOUT_TYPE)),
  ]);
  return getChartMetaData(
    getChartMetaData([], own.results, chartType),
    shared.results,
    chartType,
    true,
  );
}

const layoutCalls = {
  getSavedCharts,
  getChartMetaData,
  getSavedChartByNameAll: async (isForwardCurve = false, name = '') =>
    (await getSavedCharts(isForwardCurve)).filter((layout) => layout.name === name),
  getLastSavedChart: async (isForwardCurve = false) =>
    findLastLayout(await getSavedCharts(isForwardCurve)),
  getSavedChartById: async (id: string, isForwardCurve = false) =>
    (await getSavedCharts(isForwardCurve)).find((layout) => layout.id === id),

  async getConfigurationById(id: string, isPublic = false) {
    const shape = record<{ result: LayoutConfiguration }>({
      result: required(layoutShape),
    });
    return (await get(shape, layoutUrl(id, isPublic), getHeaders())).result;
  },
  updateConfigurationById: (id: string, isPublic: boolean, body: object) =>
    apiClient.patch(layoutUrl(id, isPublic), body, getHeaders()),
};

const forwardCurveCalls = {
  getForwardCurveCodeAssessDate: async ({ curvecode }: { curvecode: string }) => {
    const { data } = await apiClient.get(chartingUrl('/curvecodeassessdate'), {
      params: { curvecode },
    });
    // The answer for a curve without a date is empty.
    return record<{ LatestAssessDate?: string }>({ LatestAssessDate: text }).read(data) ?? {};
  },
  getForwardCurveCodeHolidays: ({
    curveCode,
    year,
    month,
  }: {
    curveCode: string;
    year: number | string;
    month: string;
  }) =>
    get(
      record<{ HolidayDates: string[] }>({ HolidayDates: list(text) }),
      chartingUrl('/curvecodeholidays'),
      { params: { curvecode: curveCode, year, month } },
    ),
  getForwardCurveMetaData: () =>
    get(
      record<{ Items: { Symbol: string }[] }>({
        Items: required(list(record<{ Symbol: string }>({ Symbol: required(text) }))),
      }),
      chartingUrl('/defaultcurvecode'),
    ),
  getForwardCurveDefaultContract: () =>
    get(
      list(record<{ symbol: string }>({ symbol: required(text) })),
      chartingUrl('/defaultcontract'),
    ),
  getFcFacetFields: () => get(shapes.facetFieldsShape, searchUrl('/search/fcFacetFields')),
  getFcFacetFilters: (query: Query) =>
    get(shapes.facetsShape, searchUrl(`/search/facetsForwardCurve?${writeCurveQuery(query)}`)),
  getFcFilterResult: ({
    page,
    pageSize = 20,
    facetFilters = [],
  }: {
    page: number;
    pageSize?: number;
    facetFilters?: readonly ChosenFacet[];
  }) =>
    post(shapes.pageOf(shapes.seriesRowShape), searchUrl('/symbol/fcsearchresults'), {
      facets: facetFilters,
      pageSize,
      page,
    }),
};

type FxUomRequest = {
  symbols?: readonly string[];
  /** True sends `isIntersect: false`: for the units of any symbol, not only those that all share. */
  useIsIntersect?: boolean;
  query?: string;
};

const conversionCalls = {
  getFxUomConfigDetails: ({ type }: { type: string }) =>
    get(shapes.fxUomConfigShape, chartingUrl('/config'), { params: { type } }),
  getFxUomCalculationDetails: ({ symbols, useIsIntersect = false, query }: FxUomRequest) =>
    post(shapes.fxUomInfoShape, chartingUrl('/fxuominfo'), {
      symbols,
      ...(useIsIntersect && { isIntersect: false }),
      query,
    }),
};

const calculationCalls = {
  getCalculationDetails: (options?: Options) =>
    get(shapes.resultsOf(shapes.calculationShape), calculationUrl(), options),
  async saveCalculationDetails({
    calculationDetails: draft,
  }: {
    calculationDetails: CalculationDraft;
  }) {
    const { data } = await apiClient.post(calculationUrl('/save'), {
      Currency: draft.currency,
      Name: draft.value,
      Symbols: draft.symbols.split(','),
      Type: draft.aggregate,
      UOM: draft.uom,
      ShiftBy: draft.shiftBy,
      OperandsType: draft.operandsType || undefined,
    });
    return readAnswer(shapes.shortKeyShape, data);
  },
  async updateCalculationDetails({ data }: { data: Calculation }): Promise<void> {
    await apiClient.put(calculationUrl('/update'), {
      Currency: data.currency,
      Name: data.name,
      Symbols: data.symbols,
      Type: data.type,
      ShiftBy: data.shiftBy,
      UOM: data.uom,
      id: data.id,
      query: '',
      shortKey: data.shortKey,
      OperandsType: data.operandsType || undefined,
    });
  },
  deleteCalculationItem: async ({ id }: { id: string }): Promise<unknown> =>
    (await apiClient.delete(calculationUrl(`/${toSegment(id)}`))).data,
  getCalculationPersistKeys: (request: object) =>
    post(shapes.persistedKeysShape, calculationUrl('/persistKey'), request),
  getCalculationData: (request: {
    From: number | '';
    To: number | '';
    ShortKey: string;
    page?: number;
  }) => post(shapes.calculationValuesShape, calculationUrl('/execute'), request),
};

type DataSetPageRequest = { dataUrl: string; query: string; pagesize: number; page: number };

const analyticsCalls = {
  getPublicConfigData: ({
    configType,
    page,
    pageSize,
  }: {
    configType: 'nonTimeSeries';
    page: number;
    pageSize: number;
  }) =>
    get(
      shapes.resultsOf(
        record<{ payload: NonTimeSeriesDataSet }>({ payload: required(shapes.dataSetShape) }),
      ),
      getPublicPreferencesUrl(configType),
      { ...getHeaders(), params: { page, pageSize } },
    ),
  getAdvChartFacetData: (query: Query) =>
    get(
      shapes.facetsShape,
      timeSeriesUrl(`/v2/timeseries/facet?${formEncode(query)}`),
      getTimeSeriesHeaders(),
    ),
  getAdvChartFacetFieldsData: (query: Query) =>
    get(
      shapes.facetFieldsShape,
      timeSeriesUrl(`/v3/timeseries/facetfields?${formEncode(query)}`),
      getTimeSeriesHeaders(),
    ),
  getTimeSeriesData: (request: object) =>
    post(
      shapes.pageOf(shapes.seriesValuesShape),
      timeSeriesUrl('/v3/timeseries/data'),
      request,
      getTimeSeriesHeaders(),
    ),
  getTimeSeriesSearch: (request: { query: string; groupBy?: string; isAggregate?: boolean }) =>
    post(
      shapes.resultsOf(shapes.seriesRowShape),
      timeSeriesUrl('/v3/timeseries/search'),
      request,
      getTimeSeriesHeaders(),
    ),
  getNonTimeSeriesMetaData: async (path: string) =>
    get(list(record<{ field: string }>({ field: required(text) })), dataSetUrl(path), getHeaders()),
  getNonTimeSeriesFilterData: async ({ dataUrl, groupBy }: { dataUrl: string; groupBy: string }) =>
    get(
      record<{ aggResultValue: Record<string, unknown>[] }>({
        aggResultValue: list(shapes.rowShape),
      }),
      dataSetUrl(dataUrl),
      { ...getHeaders(), params: { groupBy } },
    ),
  getNonTimeSeriesData: async ({ dataUrl, query, pagesize, page }: DataSetPageRequest) =>
    get(
      shapes.pageOf(shapes.rowShape),
      `${dataSetUrl(dataUrl)}?${formEncode({ page: String(page), pageSize: String(pagesize), filter: query })}`,
      getHeaders(),
    ),
};

/** The requests of the charts. Callers handle the failures. */
export const chartingApi = {
  ...layoutCalls,
  ...forwardCurveCalls,
  ...conversionCalls,
  ...calculationCalls,
  ...analyticsCalls,
};
