/*
 * Keeps the price, rationale, article lists and price history of symbols in one record keyed by
 * code. Actions reach an entry through `update`, which copies the profile with the changed fields,
 * so untouched parts keep their identity for the selectors. Prices are written under the requested
 * code and the symbol's own, while histories and lists stay with the code they were asked for. The
 * article lists share one set of cases, registered in a loop, and rehydration replaces the whole
 * slice.
 */
import { createReducer, original } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import {
  addLiveArticles,
  addMissedArticles,
  getArticleId,
  type LiveNewsList,
} from '@/records/articles/listSteps';
import type { NewsSearchItem } from '@/records/articles/types';
import type { HistoryPoint } from '@/records/prices/symbolHistory';
import type { SymbolMetadata, SymbolRationale } from '@/records/prices/types';
import { failLoad, startLoad } from '@/store/createPagingReducerHandler';
import { addPage } from '@/store/listRows';
import { getRehydratedSymbols, type RehydrateAction } from '@/store/persistence/rehydrate';
import type { Known } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import {
  type ArticleListName,
  articleLists,
  dropHistories,
  fetchChart,
  fetchChartFail,
  fetchChartSuccess,
  fetchPriceProfile,
  fetchPriceProfileFail,
  fetchPriceProfileSuccess,
  renewPriceProfileSuccess,
  renewRationale,
  settlePrices,
} from './actions';
import { withNewestProfile } from './newestPrices';

export type SymbolArticles = LiveNewsList & { data: NewsSearchItem[] };

export type ChartRecord = { code: string; data: HistoryPoint[]; historyCode: string };

export type PriceProfileItem = {
  loadType: LoadType;
  error: unknown;
  symbolMetadata: SymbolMetadata | null;
  symbolRationale: SymbolRationale | null;
  marketCommentary: SymbolArticles;
  portCommentary: SymbolArticles;
  subscriberNotes: SymbolArticles;
  /**
   * `data` is null until a history has been read and again after it is dropped; a reload or a
   * failed load leaves it in place.
   */
  chart: { loadType: LoadType; error: unknown; data: ChartRecord[] | null };
};

/** By symbol code. */
export type PriceProfilesState = Record<string, PriceProfileItem>;

declare module '@/store/slices' {
  interface Slices {
    priceProfiles: PriceProfilesState;
  }
}

/**
 * This one object stands in all three lists of a new profile, so a change must copy it, as
 * `updateList` does, and never write into it.
 */
const emptyList: SymbolArticles = {
  data: [],
  nextPage: -1,
  loadType: LoadType.Idle,
  error: null,
  errorFrom: null,
  unreadCount: 0,
};

export const initialPriceProfileItem: PriceProfileItem = {
  loadType: LoadType.Idle,
  error: null,
  symbolMetadata: null,
  symbolRationale: null,
  marketCommentary: emptyList,
  portCommentary: emptyList,
  subscriberNotes: emptyList,
  chart: { loadType: LoadType.Idle, error: null, data: null },
};

const initialState: PriceProfilesState = {};

/** Whether this can be the code of a symbol. */
export const isSymbolCode = (id: string) => id !== '' && id !== AppConstants.CHART_INVALID_SYMBOL;

/** Changes one profile, which exists from the first request for its symbol on. */
const update = <Changes extends Partial<PriceProfileItem>>(
  state: PriceProfilesState,
  id: string,
  changes: (profile: PriceProfileItem) => Known<PriceProfileItem, Changes>,
) => {
  // Works without a draft, because histories are long and a draft would cost more than the change.
  const profile = getOwn(original(state), id) ?? initialPriceProfileItem;
  // The merge is shallow and starts from the state before the action. Two updates of the same id
  // within one action would therefore lose the first one's changes, so everything for an entry has
  // to go into a single call.
  state[id] = { ...profile, ...changes(profile) };
};

/** A preview reads the last months only, and the days before them stay. */
function joinHistory(held: readonly HistoryPoint[] = [], read: HistoryPoint[]): HistoryPoint[] {
  // Relies on the points being sorted with the oldest first. With days 1 to 4 held and a read that
  // starts at day 3, days 1 and 2 are kept and the read supplies the rest, so no day appears
  // twice. An empty read has no first time and is returned as it is.
  const first = read[0]?.[0];
  return first === undefined ? read : [...held.filter(([time]) => time < first), ...read];
}

/**
 * Puts the two dates of the price first, with the titles that readers know. Rows of prices take its
 * day from `AssessmentDate`.
 */
function withDates(metadata: SymbolMetadata): SymbolMetadata {
  // The old date rows are taken out, so that spreading the remaining rows cannot overwrite the two
  // new ones. This is for metadata as it was loaded: a second pass would find no 'Modified
  // DateTime' and blank the published date.
  const {
    'Assessed Date': _assessed,
    'Published Date': _published,
    'Modified DateTime': modified = '',
    ...rows
  } = metadata.MetadataRows;
  return {
    ...metadata,
    AssessmentDate: metadata.AssessedDatetime,
    MetadataRows: {
      'Assessed Date': metadata.AssessedDatetime ?? '',
      'Published Date': modified,
      ...rows,
    },
  };
}

type ReadPrice = ReturnType<typeof renewPriceProfileSuccess>['payload'] &
  Pick<ReturnType<typeof fetchPriceProfileSuccess>['payload'], 'isOvertaken'>;

/** The caller looks for the requested code, everybody else for the symbol's own. */
function putPrice(
  state: PriceProfilesState,
  { id, symbolMetadata, symbolRationale, isOvertaken = false }: ReadPrice,
  status: Partial<Pick<PriceProfileItem, 'loadType' | 'error'>> = {},
) {
  // An overtaken answer gives way to the price held under the symbol's own code, which already has
  // its dates in place and skips `withDates`. If none is held there, the answer is used after all.
  // The status is written in both cases, so the loading state still ends.
  const newer = isOvertaken ? getOwn(original(state), symbolMetadata.Symbol) : undefined;
  const price = newer?.symbolMetadata
    ? { symbolMetadata: newer.symbolMetadata, symbolRationale: newer.symbolRationale }
    : {
        symbolMetadata: withDates(symbolMetadata),
        ...(symbolRationale !== undefined && { symbolRationale }),
      };
  // The set avoids a second write when both codes are equal. A request for "A1" that answers with
  // the symbol "A" fills both entries. An undefined rationale was left out above, so the spread
  // keeps the one each entry holds, whereas null replaces it.
  for (const code of new Set([id, symbolMetadata.Symbol])) {
    update(state, code, () => ({ ...price, ...status }));
  }
}

const isFromTop = (loadType: LoadType) =>
  loadType === LoadType.Load || loadType === LoadType.Refresh;

export const priceProfilesReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchPriceProfile, (state, { payload: { id } }) => {
      // Without this check, an empty or invalid code would get an entry of its own that stays in
      // loading state.
      if (!isSymbolCode(id)) return;
      update(state, id, () => ({ error: null, loadType: LoadType.Load }));
    })
    .addCase(fetchPriceProfileSuccess, (state, { payload }) =>
      putPrice(state, payload, { loadType: LoadType.Idle, error: null }),
    )
    .addCase(fetchPriceProfileFail, (state, { payload: { symbolId, error } }) => {
      update(state, symbolId, () => ({ loadType: LoadType.Idle, error }));
    })
    .addCase(renewPriceProfileSuccess, (state, { payload }) => putPrice(state, payload))
    .addCase(renewRationale, (state, { payload: { id, symbolRationale } }) => {
      // Before any metadata is held, the symbol's own code is unknown and only the given id is
      // written.
      const { symbolMetadata } = getOwn(original(state), id) ?? initialPriceProfileItem;
      for (const code of new Set([id, symbolMetadata?.Symbol ?? id])) {
        update(state, code, () => ({ symbolRationale }));
      }
    })
    .addCase(settlePrices, (state, { payload }) => {
      for (const [id, { symbolMetadata: held }] of Object.entries(original(state) ?? {})) {
        // Entries without metadata, and those whose metadata comes back as the same object, are
        // skipped, so their selectors see no change.
        const symbolMetadata = held && withNewestProfile(held, payload);
        if (symbolMetadata !== held) update(state, id, () => ({ symbolMetadata }));
      }
    })

    .addCase(fetchChart, (state, { payload: { symbol } }) => {
      update(state, symbol, ({ chart }) => ({
        chart: { ...chart, loadType: LoadType.Load, error: null },
      }));
    })
    .addCase(fetchChartSuccess, (state, { payload: { code, response } }) => {
      const { data, historyCode } = response;
      update(state, code, ({ chart }) => {
        // The held points are joined while they are still in the entry, which is why `fetchChart`
        // leaves them there during the load.
        const held = chart.data?.[0]?.data;
        const joined = [{ code, data: joinHistory(held, data), historyCode }];
        return { chart: { loadType: LoadType.Idle, error: null, data: joined } };
      });
    })
    .addCase(dropHistories, (state, { payload }) => {
      // Only the points go; the price, the rationale and the lists remain. The next read finds
      // nothing to join and becomes the whole history.
      for (const id of payload)
        update(state, id, ({ chart }) => ({ chart: { ...chart, data: null } }));
    })
    .addCase(fetchChartFail, (state, { payload: { code, error } }) => {
      update(state, code, ({ chart }) => ({ chart: { ...chart, loadType: LoadType.Idle, error } }));
    });

  for (const name of Object.keys(articleLists) as ArticleListName[]) {
    const { fetch, success, fail, addMissed, live } = articleLists[name];
    // `update` replaces a list as a whole, so the list is spread here first; otherwise a change of
    // the unread count alone would lose its articles.
    const updateList = <Changes extends Partial<SymbolArticles>>(
      state: PriceProfilesState,
      id: string,
      changes: (list: SymbolArticles) => Known<SymbolArticles, Changes>,
    ) =>
      update(state, id, ({ [name]: list }): Partial<PriceProfileItem> => ({
        [name]: { ...list, ...changes(list) },
      }));

    builder
      .addCase(fetch, (state, { payload: { id, loadType } }) =>
        updateList(state, id, (list) => ({
          ...startLoad(list, loadType),
          // Further pages and missed articles join the list under a reader who is further down.
          ...(isFromTop(loadType) && { unreadCount: 0 }),
        })),
      )
      .addCase(success, (state, { payload: { id, data } }) =>
        updateList(state, id, (list) => addPage(list, data, getArticleId)),
      )
      .addCase(fail, (state, { payload: { code, error } }) =>
        updateList(state, code, (list) => failLoad(list, error)),
      )
      .addCase(addMissed, (state, { payload: { id, missed } }) =>
        updateList(state, id, (list) => addMissedArticles(list, missed)),
      );
    // Lists without live actions have only the paging cases above, so anything meant for all lists
    // belongs before this line.
    if (!live) continue;
    builder
      .addCase(live.success, (state, { payload: { id, items } }) => {
        // An empty batch makes no new list object and so causes no needless render.
        if (items.length > 0) updateList(state, id, (list) => addLiveArticles(list, items));
      })
      .addCase(live.changeUnreadCount, (state, { payload: { id, count } }) =>
        updateList(state, id, () => ({ unreadCount: count })),
      );
  }

  // The returned value becomes the new slice, unlike the cases above, which assign single entries.
  builder.addCase(REHYDRATE, (state, action: RehydrateAction) =>
    getRehydratedSymbols(original(state) ?? state, action, initialPriceProfileItem),
  );
});
