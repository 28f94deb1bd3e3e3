import { dequal } from 'dequal';

import { LoadType } from '@/constants/contentEnums';
import { readMissed, readOn } from '@/store/catchUp';
import {
  canLoadPage,
  failLoad,
  type PagingState,
  restartList,
  startLoad,
} from '@/store/createPagingReducerHandler';
import {
  addMissed,
  addPage,
  findNew,
  type ListPage,
  mergeMissed,
  withArrived,
} from '@/store/listRows';

export type FlowState = 'play' | 'pause';

export type HeardsListState<Item> = PagingState<Item> & {
  flowState: FlowState;
  /** The items that have arrived during the pause, newest first. */
  pauseData: Item[];
  /** The number of items that were added above a reader who is further down. */
  newCount: number;
};

export type AskPage<Item> = (page: number) => Promise<ListPage<Item>>;

/** Live items that arrive together are added together, once none has come for this time ... */
const QUIET_MS = 200;
/**
 * ... or, in a busy market, once the first of them has waited this long. For a reader who is
 * further down they are only counted then: adding them would only interrupt the scrolling.
 */
const LONGEST_WAIT_MS = 1000;
/**
 * Nothing is added to a list while it is being scrolled, because drawing it would interrupt the
 * movement.
 */
const STILL_MS = 150;

/** A paged list. Live items are added at its top, or held back while it is paused. */
export function createLiveList<Item>(getId: (item: Item) => string, flowState: FlowState) {
  let state: HeardsListState<Item> = { ...restartList(), flowState, pauseData: [], newCount: 0 };
  const listeners = new Set<() => void>();

  /** Requests pages of the same search as those in the list, so that they fit together. */
  let ask: AskPage<Item> | undefined;
  /** Whether the search would no longer find an item, although it has. */
  let isTooOld = (_item: Item) => false;
  let shownSearch: unknown;
  let turn = 0;
  /** Numbers the loads of the first page, of which only the newest counts. */
  let reads = 0;
  let firstPage = Promise.resolve();
  /** The items that were added since the first page was requested, and so may be missing in it. */
  let overtaking: Item[] = [];

  /** Oldest first. */
  let burst: Item[] = [];
  let burstStart = 0;
  let lastItemAt = 0;
  /** The number of items in `burst` that are already part of `newCount`. */
  let countedInBurst = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isAway = false;
  let lastMoveAt = 0;

  function change(members: Partial<HeardsListState<Item>>) {
    state = { ...state, ...members };
    listeners.forEach((listener) => listener());
  }

  const findFresh = (items: readonly Item[], listed: readonly Item[]) =>
    findNew(items, listed, getId);

  /** The oldest items are the last ones. */
  function withoutOld(data: Item[]) {
    const end = data.findLastIndex((item) => !isTooOld(item)) + 1;
    return end < data.length ? { data: data.slice(0, end), nextPage: -1 } : { data };
  }

  const readHeld = () => [...state.pauseData, ...state.data];

  function takeBurst() {
    const items = burst.reverse();
    burst = [];
    countedInBurst = 0;
    clearTimeout(timer);
    timer = undefined;
    return items;
  }

  function countBurst() {
    burst = findFresh(burst, state.data);
    burstStart = Date.now();
    const newCount = state.newCount + burst.length - countedInBurst;
    countedInBurst = burst.length;
    change({ newCount });
  }

  function admitBurst() {
    const { data, pauseData, loadType } = state;
    const newCount = state.newCount - countedInBurst;
    const fresh = findFresh(takeBurst(), [...pauseData, ...data]);
    if (fresh.length === 0) return;
    if (state.flowState === 'pause') {
      change({ pauseData: [...fresh, ...pauseData] });
      return;
    }
    if (loadType === LoadType.Load) overtaking = [...fresh, ...overtaking];
    const added = [...fresh, ...data];
    // Nothing is taken from under the eyes of a reader who is further down.
    if (isAway) change({ data: added, newCount: newCount + fresh.length });
    else change({ ...withoutOld(added), newCount: 0 });
  }

  function checkBurst() {
    const now = Date.now();
    const isPlaying = state.flowState === 'play';
    const isReading = isPlaying && isAway;
    const quietAt = lastItemAt + QUIET_MS;
    const lateAt = burstStart + LONGEST_WAIT_MS;
    const stillAt = isPlaying ? lastMoveAt + STILL_MS : now;
    if (stillAt <= now && (quietAt <= now || (lateAt <= now && !isReading))) {
      admitBurst();
      return;
    }
    const isDue = quietAt <= now || lateAt <= now;
    if (isReading && isDue && burst.length > countedInBurst) countBurst();
    const moments = [quietAt, stillAt, burstStart + LONGEST_WAIT_MS].filter((time) => time > now);
    timer = setTimeout(checkBurst, Math.min(...moments) - now);
  }

  async function loadPage(askPage: AskPage<Item>, loadType: LoadType) {
    const own = (turn += 1);
    const isFurther = loadType === LoadType.PageLoad;
    try {
      const answer = await readOn(state, loadType, getId, askPage);
      if (own !== turn) return;
      const above = isFurther ? state.data : findFresh(overtaking, answer.Items);
      const rows = addPage({ ...state, data: above }, answer, getId, LoadType.PageLoad);
      change(answer.Items.length > 0 ? rows : { ...rows, nextPage: -1 });
    } catch (error) {
      if (own === turn) change(failLoad(state, error));
    }
  }

  /**
   * Loads the first page. After a change of the search the old items go at once, whatever the
   * answer.
   */
  function load(search: unknown, askPage: AskPage<Item>, checkAge = isTooOld) {
    const hasFiltersChanges = !dequal(search, shownSearch);
    shownSearch = search;
    ask = askPage;
    isTooOld = checkAge;
    overtaking = [];
    reads += 1;
    if (hasFiltersChanges) {
      takeBurst();
      isAway = false;
      change({ ...restartList(), pauseData: [], newCount: 0 });
    } else {
      // Items that are held back are older than the answer, so they must not be added above it.
      if (countedInBurst > 0 || burstStart + LONGEST_WAIT_MS < Date.now()) admitBurst();
      change(startLoad(state, LoadType.Load));
    }
    firstPage = loadPage(askPage, LoadType.Load);
    return firstPage;
  }

  /** During a pause, new items above the first visible one are held back too. */
  function mergeItems(items: readonly Item[]) {
    const { data, flowState: flow, newCount } = state;
    const held = readHeld();
    const merged = mergeMissed(held, items, getId);
    const [first] = data;
    const isHeldBack = flow === 'pause' && first !== undefined;
    const start = isHeldBack ? merged.findIndex((item) => getId(item) === getId(first)) : 0;
    const added = flow === 'play' && isAway ? merged.length - held.length : 0;
    change({
      ...withoutOld(merged.slice(start)),
      pauseData: merged.slice(0, start),
      newCount: newCount + added,
    });
  }

  return {
    getState: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },

    load,

    /**
     * Loads and merges items that the list has missed while it was not live, in the background.
     * Those that have become too old for the search leave it.
     */
    async catchUp(search: unknown, askPage: AskPage<Item>, checkAge = isTooOld) {
      const own = (reads += 1);
      const isWanted = () => own === reads;
      // The answer that is on its way may be older than what was missed.
      const isLoading = state.loadType === LoadType.Load && dequal(search, shownSearch);
      if (isLoading) await firstPage;
      if (!isWanted()) return;
      // The card of a widget holds items of another search if that was changed in the full view.
      const hasFailed = Boolean(state.error) && state.data.length === 0;
      if (hasFailed || !dequal(search, shownSearch)) {
        await load(search, askPage, checkAge);
        return;
      }
      isTooOld = checkAge;
      const held = readHeld();
      const missed = await readMissed({ held, getId, readPage: askPage, isWanted });
      if (missed?.isJoined) {
        mergeItems(missed.items);
      } else if (missed) {
        ask = askPage;
        const current = withArrived(missed, getId, [held, readHeld()]);
        change({ ...addMissed(state, current, getId), pauseData: [], newCount: 0 });
      }
    },

    async loadNextPage() {
      if (!ask || !canLoadPage(state)) return;
      change(startLoad(state, LoadType.PageLoad));
      await loadPage(ask, LoadType.PageLoad);
    },

    putRealtimeHeard(item: Item) {
      lastItemAt = Date.now();
      if (burst.length === 0) burstStart = lastItemAt;
      burst.push(item);
      const shown = state.flowState === 'pause' ? state.pauseData : state.data;
      if (shown.length === 0) admitBurst();
      else timer ??= setTimeout(checkBurst, QUIET_MS);
    },

    toggleFlowState(next: FlowState) {
      // Items that have just arrived are held back too: the list does not change after the press.
      if (next === 'play') admitBurst();
      const released = findFresh(state.pauseData, state.data);
      if (state.loadType === LoadType.Load) overtaking = [...released, ...overtaking];
      const data = released.length > 0 ? [...released, ...state.data] : state.data;
      const rows = next === 'play' ? withoutOld(data) : { data };
      change({ flowState: next, ...rows, pauseData: [], newCount: 0 });
    },

    /** Call it whenever the list moves, with whether the reader has left its top. */
    noteMove(isNowAway: boolean) {
      lastMoveAt = Date.now();
      isAway = isNowAway;
      if (isAway || state.newCount === 0) return;
      // Items that were counted have waited long enough, and are added as soon as the list stands
      // still.
      if (countedInBurst > 0) burstStart = 0;
      countedInBurst = 0;
      change({ newCount: 0 });
    },

    /** Adds all items that were held back, for a reader who goes to the top. */
    showNewest() {
      isAway = false;
      admitBurst();
      if (state.newCount > 0) change({ newCount: 0 });
    },
  };
}
