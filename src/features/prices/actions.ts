import { createAction } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';
import type { MissedArticles } from '@/records/articles/listSteps';
import type { NewsSearchItem, NewsSearchPage } from '@/records/articles/types';
import type { SymbolHistory } from '@/records/prices/symbolHistory';
import type { SymbolMetadata, SymbolRationale } from '@/records/prices/types';
import type { RealtimeNewsItem } from '@/services/realtime/realtimeItems';
import { dayjs } from '@/utils/dayjs';
import { readDecimal } from '@/utils/decimals';

import type { NewestPrices } from './newestPrices';

export type ProfileRequest = {
  /** The symbol's code. */
  id: string;
  loadType: LoadType;
  /** The grid in which the symbol was picked. */
  gridId?: string;
  /** Leaves out the articles about the symbol. */
  preview?: boolean;
  /** Whether the user sees a notice after a failure. */
  showError?: boolean;
  /** Where the user came from, for the usage events. */
  location?: string;
  locationName?: string;
  fromWorkspace?: boolean;
  /** Only loads the data of the symbol itself. */
  fromContracts?: boolean;
  /** Does not wait for the price to load what was written about it. */
  articlesFirst?: boolean;
};

export const fetchPriceProfile = createAction(
  'priceProfiles/fetch',
  ({
    showError = true,
    location = '',
    locationName = '',
    fromWorkspace = false,
    fromContracts = false,
    articlesFirst = false,
    ...request
  }: ProfileRequest) => ({
    payload: {
      ...request,
      showError,
      location,
      locationName,
      fromWorkspace,
      fromContracts,
      articlesFirst,
    },
  }),
);

type LoadedProfile = Pick<ProfileRequest, 'gridId' | 'location' | 'locationName'> & {
  /** The requested code; the answer may use another one for the symbol. */
  id: string;
  symbolMetadata: SymbolMetadata;
  symbolRationale: SymbolRationale | null;
  /** The price has been read again before this answer came. */
  isOvertaken?: boolean;
};
export const fetchPriceProfileSuccess = createAction<LoadedProfile>('priceProfiles/fetch-success');

export const fetchPriceProfileFail = createAction(
  'priceProfiles/fetch-fail',
  (symbolId: string, error: unknown) => ({ payload: { symbolId, error } }),
);

/** Reads the price of a profile again while its reader looks at it. */
export const renewPriceProfile = createAction<{
  id: string;
  /** Also what was written about it: the reader has been away. */
  withArticles?: boolean;
}>('priceProfiles/renew');
export const renewPriceProfileSuccess = createAction<
  Pick<LoadedProfile, 'id' | 'symbolMetadata'> & {
    /** Absent if it could not be read, so that the last one stays. */
    symbolRationale?: SymbolRationale | null;
  }
>('priceProfiles/renew-success');

/** The rationale of a price that had to come without it. */
export const renewRationale = createAction<Pick<LoadedProfile, 'id' | 'symbolRationale'>>(
  'priceProfiles/renew-rationale',
);

/** Puts the newest state of prices wherever they are held. */
export const settlePrices = createAction<NewestPrices>('prices/settle');

type ChartLoad = {
  fromDate?: string;
  fromPriceProfile?: boolean;
  assessedDate?: string;
  /** The user knows that the last one has failed. */
  isTold?: boolean;
};

export const fetchChart = createAction(
  'priceProfiles/fetch-chart',
  (symbol: string, load: ChartLoad = {}) => ({ payload: { symbol, ...load } }),
);

/** A preview shows the last six months. */
export const fetchPreviewChart = (symbol: string) =>
  fetchChart(symbol, { fromDate: dayjs().subtract(6, 'month').format('YYYYMMDD') });
export const fetchChartSuccess = createAction<{ code: string; response: SymbolHistory }>(
  'priceProfiles/fetch-chart-success',
);

/** Histories are by far the largest part of the profiles. */
export const dropHistories = createAction<string[]>('priceProfiles/drop-histories');

/**
 * Reads the history of a price again, without a loader, if a day has begun since, or if the price
 * from which the latest one has moved is another than that of the history: it has been corrected.
 */
export const renewChart = createAction(
  'priceProfiles/renew-chart',
  (id: string, { AssessedDatetime, Price, DeltaPrice }: SymbolMetadata) => {
    const [price, change] = [readDecimal(Price), readDecimal(DeltaPrice)];
    const before = price !== undefined && change !== undefined ? price - change : undefined;
    return { payload: { id, assessedDate: AssessedDatetime, before } };
  },
);

const prepareFailure = (code: string, error: unknown) => ({ payload: { code, error } });

export const fetchChartFail = createAction('priceProfiles/fetch-chart-fail', prepareFailure);

type ListRequest = { id: string; loadType: LoadType };
type ListPage = { id: string; data: NewsSearchPage };
type LiveNotice = { id: string; item: RealtimeNewsItem };
type LiveItems = { id: string; items: NewsSearchItem[] };
type MissedItems = { id: string; missed: MissedArticles };
type UnreadCount = { id: string; count: number };

export const fetchMarketCommentary = createAction<ListRequest>(
  'price-profiles/fetch-market-commentary',
);
export const fetchMarketCommentariesSuccess = createAction<ListPage>(
  'priceProfiles/fetch-market-commentary-success',
);
export const fetchMarketCommentariesFail = createAction(
  'priceProfiles/fetch-market-commentary-fail',
  prepareFailure,
);
export const putRealTimeCommentaryItem = createAction<LiveNotice>(
  'priceProfile/put-realtime-commentary',
);
export const putRealTimeCommentaryItemSuccess = createAction<LiveItems>(
  'priceProfile/put-realtime-commentary-success',
);
export const addMissedCommentary = createAction<MissedItems>('priceProfile/add-missed-commentary');
export const changeUnreadCount = createAction<UnreadCount>('priceProfile/change-unread-count');

export const fetchPortCommentary = createAction<ListRequest>(
  'price-profiles/fetch-port-commentary',
);
export const fetchPortCommentariesSuccess = createAction<ListPage>(
  'priceProfiles/fetch-port-commentary-success',
);
export const fetchPortCommentariesFail = createAction(
  'priceProfiles/fetch-port-commentary-fail',
  prepareFailure,
);
export const putRealTimePortCommentaryItem = createAction<LiveNotice>(
  'priceProfile/put-realtime-port-commentary',
);
export const putRealTimePortCommentaryItemSuccess = createAction<LiveItems>(
  'priceProfile/put-realtime-port-commentary-success',
);
export const addMissedPortCommentary = createAction<MissedItems>(
  'priceProfile/add-missed-port-commentary',
);
export const changeUnreadPortCommentaryCount = createAction<UnreadCount>(
  'priceProfile/change-unread-port-commentary-count',
);

export const fetchPriceProfileSubscriberNotes = createAction<ListRequest>(
  'priceProfile/fetch-subscriber-notes',
);
export const fetchPriceProfileSubscriberNotesSuccess = createAction<ListPage>(
  'priceProfile/fetch-subscriber-notes-success',
);
export const fetchPriceProfileSubscriberNotesFail = createAction(
  'priceProfile/fetch-subscriber-notes-fail',
  prepareFailure,
);
export const addMissedSubscriberNotes = createAction<MissedItems>(
  'priceProfile/add-missed-subscriber-notes',
);

/** The lists of articles about a symbol, with their actions. */
export const articleLists = {
  marketCommentary: {
    fetch: fetchMarketCommentary,
    success: fetchMarketCommentariesSuccess,
    fail: fetchMarketCommentariesFail,
    addMissed: addMissedCommentary,
    live: {
      put: putRealTimeCommentaryItem,
      success: putRealTimeCommentaryItemSuccess,
      changeUnreadCount,
    },
  },
  portCommentary: {
    fetch: fetchPortCommentary,
    success: fetchPortCommentariesSuccess,
    fail: fetchPortCommentariesFail,
    addMissed: addMissedPortCommentary,
    live: {
      put: putRealTimePortCommentaryItem,
      success: putRealTimePortCommentaryItemSuccess,
      changeUnreadCount: changeUnreadPortCommentaryCount,
    },
  },
  subscriberNotes: {
    fetch: fetchPriceProfileSubscriberNotes,
    success: fetchPriceProfileSubscriberNotesSuccess,
    fail: fetchPriceProfileSubscriberNotesFail,
    addMissed: addMissedSubscriberNotes,
    live: undefined,
  },
} as const;

export type ArticleListName = keyof typeof articleLists;
