import { createSelector, lruMemoize } from 'reselect';

import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import type { NewsSearchItem } from '@/records/articles/types';
import {
  type ChartPoint,
  getChartDataForSymbol,
  isGiftedSymbolCode,
} from '@/records/prices/symbolHistory';
import { cacheSelector } from '@/store/cacheSelector';
import {
  getPriceProfilesLastFetchDate,
  type LastFetchDatesRoot,
} from '@/store/lastFetchDates/selectors';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import type { ArticleListName } from './actions';
import { type ChartRecord, initialPriceProfileItem, type SymbolArticles } from './slice';

export type PriceProfilesRoot = RootWith<'priceProfiles'>;

export type ChartSeries = { id: string; data: ChartPoint[] };

/** The price history of a symbol, in the form for charts. */
export type ChartSummary = {
  error: unknown;
  loading: boolean;
  /** The user may see the price, but not its history. */
  isGifted: boolean;
  isEmpty: boolean;
  items: ChartSeries[];
};

/** The first articles of a list. */
export type ListSummary = { loading: boolean; error: unknown; data: NewsSearchItem[] };

/**
 * The symbols whose histories need not stay: they were opened before the last ones, which the next
 * start finds again, too.
 */
export function getOldHistories(state: PriceProfilesRoot & LastFetchDatesRoot): string[] {
  const held = Object.entries(state.priceProfiles).flatMap(([id, { chart, symbolMetadata }]) =>
    chart.data
      ? { id, date: getPriceProfilesLastFetchDate(symbolMetadata?.Symbol ?? id)(state) ?? 0 }
      : [],
  );
  return held
    .sort((a, b) => b.date - a.date)
    .slice(AppConstants.SYMBOLS_LIMIT)
    .map(({ id }) => id);
}

const SUMMARY_LENGTH = 3;
const noSeries: ChartSeries[] = [];

export const getPriceProfileRootState = ({ priceProfiles }: PriceProfilesRoot) => priceProfiles;

const summarize = ({ loadType, error, data }: SymbolArticles): ListSummary => ({
  loading: loadType === LoadType.Load,
  error,
  data: data.slice(0, SUMMARY_LENGTH),
});

function createSelectors(id: string) {
  const getItemById = ({ priceProfiles }: PriceProfilesRoot) =>
    getOwn(priceProfiles, id) ?? initialPriceProfileItem;

  const listOf = (name: ArticleListName) => (state: PriceProfilesRoot) => getItemById(state)[name];
  const unreadOf = (name: ArticleListName) => (state: PriceProfilesRoot) =>
    getItemById(state)[name].unreadCount;
  const summaryOf = (name: ArticleListName) => {
    const getSummary = createSelector([listOf(name)], summarize);
    // Before the first request, it looks as if it were loading.
    return (state: PriceProfilesRoot) =>
      getOwn(state.priceProfiles, id) ? getSummary(state) : waitingSummary;
  };

  const getSeries = lruMemoize(
    (records: ChartRecord[] | null) =>
      records?.map(({ code, data }) => ({ id: code, data: getChartDataForSymbol(data) })) ??
      noSeries,
  );

  return {
    getItemById,
    /** The empty profile once the last load is three days old. */
    getCachedPriceProfileData: cacheSelector({
      originSelector: getItemById,
      // A code for a single value is loaded and stored with its symbol.
      lastLoadDateSelector: (state: LastFetchDatesRoot & Partial<PriceProfilesRoot>) =>
        getPriceProfilesLastFetchDate(
          getOwn(state.priceProfiles, id)?.symbolMetadata?.Symbol ?? id,
        )(state),
      lifeTime: AppConstants.SYMBOL_LIFETIME,
      noCacheValue: initialPriceProfileItem,
    }),

    getMarketCommentary: listOf('marketCommentary'),
    getPortCommentary: listOf('portCommentary'),
    getSubscriberNotes: listOf('subscriberNotes'),
    getMarketCommentaryUnreadCount: unreadOf('marketCommentary'),
    getPortCommentaryUnreadCount: unreadOf('portCommentary'),

    getChartSummary: createSelector(
      [
        (state: PriceProfilesRoot) => getItemById(state).chart,
        (state: PriceProfilesRoot) => getItemById(state).error,
      ],
      ({ error, loadType, data }, profileError): ChartSummary => ({
        // Without its profile, nobody has asked for the history.
        error: error ?? (data ? null : profileError),
        loading: loadType === LoadType.Load,
        isGifted: isGiftedSymbolCode(data?.[0]?.historyCode),
        isEmpty: !data?.[0]?.data.length,
        // Calculated when needed: histories are long, and most callers only want to know the state
        // of the chart.
        get items() {
          return getSeries(data);
        },
      }),
    ),
    getCommentarySummary: summaryOf('marketCommentary'),
    getPortCommentarySummary: summaryOf('portCommentary'),
    getSubscriberNotesSummary: summaryOf('subscriberNotes'),
  };
}

const waitingSummary: ListSummary = { loading: true, error: null, data: [] };

export type PriceProfileSelectors = ReturnType<typeof createSelectors>;

const known = new Map<string, PriceProfileSelectors>();

/** They hold the last history that they have read. */
export const forgetSelectors = (id: string) => void known.delete(id);

/** The selectors of one symbol, the same set at every call. */
export function createPriceProfileSelectors(id: string): PriceProfileSelectors {
  const selectors = known.get(id) ?? createSelectors(id);
  known.set(id, selectors);
  return selectors;
}

/** Whether the price profile of a symbol can be opened without a connection. */
export function hasCachedSymbol(state: PriceProfilesRoot & LastFetchDatesRoot, id: string) {
  const { loadType, symbolMetadata } =
    createPriceProfileSelectors(id).getCachedPriceProfileData(state);
  return loadType === LoadType.Idle && symbolMetadata !== null;
}
