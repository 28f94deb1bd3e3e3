import {
  type ActionCreatorWithPreparedPayload,
  type ActionReducerMapBuilder,
  createReducer,
  type Draft,
  original,
} from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';
import { settlePrices } from '@/features/prices/actions';
import { type NewestPrices, withNewestPrice } from '@/features/prices/newestPrices';
import { addLiveArticles, addMissedArticles, getArticleId } from '@/records/articles/listSteps';
import { isNotAccounted } from '@/records/prices/values';
import { dropReplaced } from '@/records/reports/dropReplaced';
import { failLoad, restartList } from '@/store/createPagingReducerHandler';
import { addMissed } from '@/store/listRows';
import { fitToInitial } from '@/store/persistence/fitToInitial';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { updateSymbolDataHelper } from '@/store/updateSymbolDataHelper';
import type { Known } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import * as actions from './actions';
import { getFirstSymbols, getId } from './helpers';
import {
  changeFeed,
  chooseUsualTypes,
  defaultPriceEntry,
  getInitialTopicPageItemState,
  initialPage,
  modifyNewsFilters,
  searchActionHelper,
  searchSuccessActionHelper,
} from './pageState';
import {
  FilterType,
  type PriceEntry,
  type TopicPageName,
  type TopicPagesState,
  type TopicPageState,
} from './types';

declare module '@/store/slices' {
  interface Slices {
    topicPages: TopicPagesState;
  }
}

type Builder = ActionReducerMapBuilder<TopicPagesState>;

/** Handles an action by the changes to its page, if that was ever opened. */
type OnPage = <
  Payload extends { id: string } | TopicPageName,
  Changes extends Partial<TopicPageState>,
>(
  creator: Pick<ActionCreatorWithPreparedPayload<never, Payload>, 'type' | 'match'>,
  getChanges: (
    page: TopicPageState,
    payload: Payload,
  ) => Known<TopicPageState, Changes> | undefined,
) => void;

const createOnPage =
  (builder: Builder): OnPage =>
  (creator, getChanges) =>
    builder.addCase(creator.type, (draft, action) => {
      if (!creator.match(action)) return undefined;
      const name: { id: string } | TopicPageName = action.payload;
      const id = 'id' in name ? name.id : getId(name);
      const state = original<TopicPagesState>(draft) ?? draft;
      const page = getOwn(state, id);
      const changes = page && getChanges(page, action.payload);
      return changes && { ...state, [id]: { ...page, ...changes } };
    });

const withPrices = ({ prices }: TopicPageState, gridId: string, entry: PriceEntry) =>
  gridId ? { prices: { ...prices, [gridId]: entry } } : undefined;

/** "NA" stays, because it says that the price is of other days than its table. */
function withSettledPrices(page: TopicPageState, newest: NewestPrices): TopicPageState {
  const settle = (entry: PriceEntry): PriceEntry => ({
    ...entry,
    data:
      entry.data?.map((row) => (isNotAccounted(row.Price) ? row : withNewestPrice(row, newest))) ??
      null,
  });
  const prices = Object.entries(page.prices).map(([gridId, entry]) => [gridId, settle(entry)]);
  return { ...page, keyPrices: settle(page.keyPrices), prices: Object.fromEntries(prices) };
}

const withSelection = (page: TopicPageState, gridId: string, symbols: readonly string[]) => ({
  selectedSymbols: { ...page.selectedSymbols, [gridId]: [...symbols] },
});

const idle = { loadType: LoadType.Idle, error: null };

function addPrices(on: OnPage) {
  on(actions.setCurrentGridId, (_page, { gridId }) => ({ currentGridId: gridId }));
  on(actions.fetchPrices, (page, { gridId, isQuiet }) =>
    isQuiet
      ? undefined
      : withPrices(page, gridId, {
          ...defaultPriceEntry,
          data: getOwn(page.prices, gridId)?.data ?? null,
        }),
  );
  on(actions.fetchPricesSuccess, (page, { gridId, data: { symbolsData } }) => {
    const prices = withPrices(page, gridId, { ...idle, data: symbolsData });
    if (!prices || getOwn(page.selectedSymbols, gridId)) return prices;
    return { ...prices, ...withSelection(page, gridId, getFirstSymbols(symbolsData)) };
  });
  on(actions.fetchPricesFail, (page, { gridId, error }) =>
    withPrices(page, gridId, { ...idle, data: getOwn(page.prices, gridId)?.data ?? null, error }),
  );
  on(actions.updateSymbolData, (page, { gridId, item }) => {
    const entry = getOwn(page.prices, gridId);
    const data = updateSymbolDataHelper(item, entry?.data);
    const keyData = updateSymbolDataHelper(item, page.keyPrices.data);
    if (data === entry?.data && keyData === page.keyPrices.data) return undefined;
    const keyPrices = { ...page.keyPrices, data: keyData };
    return { ...(entry && data && withPrices(page, gridId, { ...entry, data })), keyPrices };
  });

  on(actions.fetchKeyPrices, ({ keyPrices }, { isQuiet }) =>
    isQuiet ? undefined : { keyPrices: { ...defaultPriceEntry, data: keyPrices.data } },
  );
  on(actions.fetchKeyPricesSuccess, (_page, { data }) => ({ keyPrices: { ...idle, data } }));
  on(actions.fetchKeyPricesFail, ({ keyPrices }, { error }) => ({
    keyPrices: { ...keyPrices, ...idle, error },
  }));

  on(actions.fetchTradeAndFlowDateSuccess, (_page, { tradeAndFlowDates }) => ({
    tradeAndFlowDates,
  }));
  on(actions.fetchTradeAndFlowDateFail, ({ tradeAndFlowDates }, { error }) => ({
    tradeAndFlowDates: { ...tradeAndFlowDates, error },
  }));
}

function addChartSelection(on: OnPage) {
  const getSelection = (page: TopicPageState, gridId: string) =>
    getOwn(page.selectedSymbols, gridId) ?? [];
  const without = (page: TopicPageState, gridId: string, symbol: string) =>
    withSelection(
      page,
      gridId,
      getSelection(page, gridId).filter((selected) => selected !== symbol),
    );

  on(actions.setChartSelectorState, (_page, { value }) => ({ chartSelectorState: value }));
  on(actions.setChartSelection, (page, { gridId, selectedItems }) =>
    withSelection(page, gridId, selectedItems),
  );
  on(actions.resetSelectedSymbol, (page, { gridId, symbol }) => without(page, gridId, symbol));
  on(actions.addRemoveChartSymbol, (page, { gridId, symbol }) => {
    const selection = getSelection(page, gridId);
    if (!selection.includes(symbol)) return withSelection(page, gridId, [...selection, symbol]);
    return selection.length > 1 ? without(page, gridId, symbol) : undefined;
  });
}

const isLive = (type: FilterType) => type === FilterType.News || type === FilterType.Commentary;

function addFeeds(on: OnPage) {
  for (const type of Object.values(FilterType)) {
    const { search, success, fail, setFilters } = actions.feedActions[type];
    on(search, (page, { loadType }) =>
      changeFeed(page, type, (feed) => searchActionHelper(feed, loadType)),
    );
    on(success, (page, loaded) => {
      const changed = changeFeed(page, type, (feed) => searchSuccessActionHelper(feed, loaded));
      if (type !== FilterType.News) return changed;
      return { news: chooseUsualTypes(changed.news, loaded.isChinaUser) };
    });
    on(fail, (page, { error }) => changeFeed(page, type, (feed) => failLoad(feed, error)));
    on(setFilters, (page, change) => {
      const changed = modifyNewsFilters(page, change, type);
      // The other feeds are reloaded through their own actions.
      return type === FilterType.Reports ? changeFeed(changed, type, restartList<never>) : changed;
    });
  }

  on(actions.putRealtimeNewsSuccess, (page, { filterType, items }) =>
    isLive(filterType) && items.length > 0
      ? changeFeed(page, filterType, (feed) => addLiveArticles(feed, items))
      : undefined,
  );
  on(actions.addMissedNews, (page, { filterType, missed }) =>
    isLive(filterType)
      ? changeFeed(page, filterType, (feed) => addMissedArticles(feed, missed))
      : undefined,
  );
  on(actions.addMissedReports, (page, { missed }) =>
    changeFeed(page, FilterType.Reports, (feed) =>
      addMissed(dropReplaced(feed, missed.items), missed, getArticleId),
    ),
  );
  on(actions.changeUnreadCount, (page, { filterType, count }) =>
    isLive(filterType) && page[filterType].unreadCount !== count
      ? changeFeed(page, filterType, () => ({ unreadCount: count }))
      : undefined,
  );
}

function reopen(
  draft: Draft<TopicPagesState>,
  name: TopicPageName,
  menuServiceLine = '',
): TopicPagesState {
  const state = original<TopicPagesState>(draft) ?? draft;
  const id = getId(name);
  const page = getInitialTopicPageItemState(getOwn(state, id));
  return { ...state, [id]: { ...page, menuServiceLine } };
}

const restore = ({ payload }: RehydrateAction): TopicPagesState =>
  Object.fromEntries(
    Object.entries(payload?.topicPages ?? {}).map(([id, stored]) => [
      id,
      getInitialTopicPageItemState(fitToInitial(initialPage, stored)),
    ]),
  );

export const topicPagesReducer = createReducer<TopicPagesState>({}, (builder) => {
  builder
    .addCase(actions.clearTopicPageData, (state, { payload }) => reopen(state, payload))
    .addCase(actions.fetchTopicPage, (state, { payload }) =>
      reopen(state, payload, payload.menuServiceLine),
    )
    .addCase(settlePrices, (draft, { payload }) => {
      const pages = Object.entries(original<TopicPagesState>(draft) ?? draft);
      return Object.fromEntries(pages.map(([id, page]) => [id, withSettledPrices(page, payload)]));
    })
    .addCase(REHYDRATE, (_state, action: RehydrateAction) => restore(action));

  const on = createOnPage(builder);
  on(actions.fetchTopicPageSuccess, (_page, { data }) => ({ ...idle, data }));
  on(actions.fetchTopicPageFail, (_page, { error }) => ({ ...idle, error }));
  on(actions.setProcessing, (_page, { value }) => ({ isProcessing: value }));
  addPrices(on);
  addChartSelection(on);
  addFeeds(on);
});
