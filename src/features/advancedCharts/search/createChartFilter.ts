import {
  type AnalyticsComponentType,
  defaultDataTypeFcChart,
  exludedAnalyticsFilters,
} from '@/features/analytics/constants';
import {
  type AnalyticsFilterItem,
  type FormattedFacetData,
  findItem,
  formatFacetData,
  getFilterValues,
  getNonTSDataConfig,
  senitizeFacetList,
} from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { reportFailure } from '@/features/charts/pageNotices';
import { CHART_FILTER_TABS } from '@/hub/names';
import type { FacetField } from '@/records/series/types';
import { getNewUUID } from '@/utils/getNewUUID';

import * as loads from './filterLoads';
import { createChartTypeItem, offerChartTypes, withCumulativeFilters } from './visualization';

type Items = readonly AnalyticsFilterItem[];

export type ChartFilterOptions = {
  chartType?: AnalyticsComponentType;
  /** The saved selection of a widget, which is selected again. */
  appliedFilter?: FormattedFacetData;
  activeTab?: string;
};

export type ChartFilterState = {
  facetList: Items;
  visualizationList: Items;
  /** The fields of the chosen data set. */
  customColsFacetFields: readonly FacetField[];
  isLoading: boolean;
  /** The first list is being loaded. */
  isSectorLoading: boolean;
  /** Why the lists that come next are missing. */
  error?: unknown;
};

type Step = () => Promise<Partial<ChartFilterState>>;

const createItem = (
  key: string,
  values: readonly string[] = [],
  allValues: readonly string[] = [],
): AnalyticsFilterItem => ({ key, values, allValues, isVisible: true });

const select = (items: Items, key: string, values: readonly string[]) =>
  items.map((item) => (item.key === key ? { ...item, values } : item));

const unselect = (items: Items) => items.map((item) => ({ ...item, values: [] }));

const curveType = createItem(KEYS.DataType, defaultDataTypeFcChart);

/**
 * The filters of one chart search. A sector brings its data types, and a data type its own
 * filters; what is loaded for an earlier choice is dropped.
 */
export function createChartFilter(
  { chartType, appliedFilter, activeTab }: ChartFilterOptions,
  hasAccess: (right: string) => boolean,
) {
  const isPrices = activeTab === CHART_FILTER_TABS.Prices;
  const isCurves = chartType === 'fcChart';
  const isWidget = chartType === 'analyticsChart' || chartType === 'analyticsData';
  const extras = loads.getExtras(isWidget);
  const listeners = new Set<() => void>();
  let turn = 0;
  /** What is still to be loaded after a failure. */
  let missing: readonly Step[] = [];
  const firstItems = isCurves ? [curveType] : [createItem(KEYS.Sector), createItem(KEYS.DataType)];
  let state: ChartFilterState = {
    facetList: isPrices ? [] : firstItems,
    visualizationList: [createChartTypeItem(getFilterValues(KEYS.ChartType, appliedFilter)[0])],
    customColsFacetFields: [],
    isLoading: false,
    isSectorLoading: true,
  };

  function change(changes: Partial<ChartFilterState>) {
    const next = { ...state, ...changes };
    state = {
      ...next,
      visualizationList: withCumulativeFilters(
        next.visualizationList,
        next.facetList,
        appliedFilter,
      ),
    };
    for (const listener of listeners) listener();
  }

  /** Runs steps one after another, until a newer load begins. */
  async function run(...steps: readonly Step[]) {
    const own = (turn += 1);
    missing = steps;
    change({ isLoading: true, error: undefined });
    try {
      for (const step of steps) {
        const changes = await step();
        if (own !== turn) return;
        missing = missing.slice(1);
        change(changes);
      }
    } catch (error) {
      if (own !== turn) return;
      reportFailure(error);
      change({ error });
    }
    change({ isLoading: false, isSectorLoading: false });
  }

  const getChosen = (key: string) => findItem(state.facetList, key)?.values[0];
  const getSectorItem = () => state.facetList.slice(0, 1);

  const getTables = async () =>
    (chartType === 'analyticsData' ? await loads.fetchAnalyticsNonTSConfig() : []).filter(
      ({ featureFlag }) => !featureFlag || hasAccess(featureFlag),
    );

  const loadSectors = async () => ({
    facetList: [
      createItem(
        KEYS.Sector,
        getFilterValues(KEYS.Sector, appliedFilter),
        await loads.loadSectors(),
      ),
      createItem(KEYS.DataType),
    ],
  });

  async function loadDataTypes(filter?: FormattedFacetData) {
    const sector = getChosen(KEYS.Sector);
    if (!sector) return {};
    const offered = await loads.loadDataTypes(sector, await getTables(), isWidget);
    return {
      facetList: [
        ...getSectorItem(),
        createItem(KEYS.DataType, getFilterValues(KEYS.Provider, filter), offered),
      ],
    };
  }

  async function loadDataSet(filter = extras.filter) {
    const [sector, dataType] = [getChosen(KEYS.Sector), getChosen(KEYS.DataType)];
    if (!sector || !dataType) return {};
    const [table] = getNonTSDataConfig(await getTables(), sector, dataType);
    const { items, columns } = await (table
      ? loads.loadTableFilters(table, extras, filter)
      : loads.loadSeriesFilters(sector, dataType, extras, filter));
    const facetList = [...state.facetList.slice(0, 2), ...items];
    const visualizationList = table
      ? state.visualizationList
      : offerChartTypes(state.visualizationList, facetList);
    return { facetList, visualizationList, customColsFacetFields: columns };
  }

  function start() {
    if (isPrices)
      return run(async () => ({ facetList: await loads.loadPriceFilters(appliedFilter) }));
    if (isCurves)
      return run(async () => ({ facetList: [curveType, ...(await loads.loadCurveFilters())] }));
    return run(
      loadSectors,
      () => loadDataTypes(appliedFilter),
      () => loadDataSet(appliedFilter),
    );
  }

  function updateFacetList(values: readonly string[], key: string) {
    const { facetList, visualizationList } = state;
    if (key === KEYS.Sector) {
      change({ facetList: [...select(getSectorItem(), key, values), createItem(KEYS.DataType)] });
      void run(() => loadDataTypes());
    } else if (key === KEYS.DataType) {
      change({ facetList: select(facetList.slice(0, 2), key, values) });
      void run(() => loadDataSet());
    } else if (key === KEYS.Period) {
      change({
        facetList: select(
          select(facetList, key, values.slice(0, 1)),
          KEYS.DateRange,
          values.slice(1),
        ),
      });
    } else if (findItem(facetList, key)) {
      change({
        facetList: select(
          key === KEYS.Provider ? select(facetList, KEYS.DataType, values) : facetList,
          key,
          values,
        ),
      });
    } else {
      change({
        visualizationList: select(
          key === KEYS.ChartType ? visualizationList.slice(0, 1) : visualizationList,
          key,
          values,
        ),
      });
    }
  }

  function resetFilter(isVisualization = false) {
    if (isVisualization) {
      change({ visualizationList: offerChartTypes([], state.facetList) });
    } else if (isPrices) {
      change({ facetList: unselect(state.facetList) });
    } else if (isCurves) {
      change({ facetList: [curveType, ...unselect(state.facetList.slice(1))] });
    } else if (!missing.includes(loadSectors)) {
      change({ facetList: [...unselect(getSectorItem()), createItem(KEYS.DataType)] });
      void run();
    }
  }

  /** The selections as a widget keeps them. */
  function getFormatFacetData(): FormattedFacetData {
    const items = [
      ...state.facetList,
      ...(chartType === 'analyticsChart' ? state.visualizationList : []),
    ];
    const kept = appliedFilter?.dataset;
    return {
      ...formatFacetData(senitizeFacetList(items, chartType).filter(({ isIgnored }) => !isIgnored)),
      facetFields: state.customColsFacetFields
        .filter(({ Name }) => !exludedAnalyticsFilters.includes(Name))
        .map((field) => ({ ...field, name: field.Name, label: field.Description })),
      dataset: {
        label: 'Dataset',
        value:
          kept && 'value' in kept && typeof kept.value === 'string' ? kept.value : getNewUUID(),
      },
    };
  }

  return {
    getState: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    start,
    /** Goes on with the load that has failed. */
    retry: () => void run(...missing),
    /** Stops showing and reporting the results of running loads. */
    stop() {
      turn += 1;
    },
    updateFacetList,
    resetFilter,
    getFormatFacetData,
  };
}
