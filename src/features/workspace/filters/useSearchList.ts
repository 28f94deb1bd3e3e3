import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { LoadType } from '@/constants/contentEnums';
import { useInFront } from '@/hooks/useInFront';
import { readMissed, readOn } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';
import {
  canLoadPage,
  failLoad,
  type PagingState,
  restartList,
  startLoad,
} from '@/store/createPagingReducerHandler';
import { addMissed, addPage, type ListPage } from '@/store/listRows';

type Found = { Id: string };

/** The number of rows on the card of a widget. */
export const CARD_SIZE = 8;

const getId = ({ Id }: Found) => Id;

/**
 * The paged results of a search, for the life of the widget. Only the newest load counts. `renew` can
 * take rows out that others have replaced since.
 */
export function useSearchList<Item extends Found>(
  initial: PagingState<Item> = restartList(),
  renew = (held: PagingState<Item>, _current: readonly Item[]) => held,
) {
  const [list, setList] = useState(initial);
  // The end of a list is reported several times before the next render.
  const latest = useRef(initial);
  /** The end of the last load. */
  const running = useRef(Promise.resolve());
  const filters = useRef<unknown>(undefined);
  const [beginLoad] = useState(createNewestCheck);

  const update = (next: PagingState<Item>) => {
    latest.current = next;
    setList(next);
  };

  /**
   * Adds what has been published since, while the known rows stay. Those of other filters go: a card
   * has them if the filters were changed in its full view.
   */
  async function catchUp(search: (page: number) => Promise<ListPage<Item>>, wanted: unknown) {
    const isWanted = beginLoad('missed');
    // The answer that is on its way may be older than what was missed.
    await running.current;
    if (!isWanted()) return;

    const isSame = filters.current === undefined || dequal(filters.current, wanted);
    const held = isSame ? latest.current.data : [];
    const missed = await readMissed({ held, getId, readPage: search, isWanted });
    if (!missed) return;
    filters.current = wanted;
    const rows = addMissed(renew(latest.current, missed.items), missed, getId);
    const isPaging = missed.isJoined && latest.current.loadType === LoadType.PageLoad;
    // A further page of rows that have gone would leave a gap.
    if (!isPaging) beginLoad('list');
    const loadType = isPaging ? LoadType.PageLoad : LoadType.Idle;
    update({ ...latest.current, ...rows, loadType });
  }

  function load(
    loadType: LoadType,
    search: (page: number) => Promise<ListPage<Item>>,
    wanted?: unknown,
  ) {
    if (loadType === LoadType.CatchUp) {
      void catchUp(search, wanted);
      return;
    }
    const before = latest.current;
    const isPageLoad = loadType === LoadType.PageLoad;
    if (isPageLoad && !canLoadPage(before)) return;

    filters.current = wanted;
    const isNewest = beginLoad('list');
    // The first page brings what was missed.
    if (!isPageLoad) beginLoad('missed');
    update(
      loadType === LoadType.Load ? restartList() : { ...before, ...startLoad(before, loadType) },
    );
    running.current = readOn(latest.current, loadType, getId, search).then(
      (page) => {
        if (!isNewest()) return;
        const list = { ...latest.current, ...addPage(latest.current, page, getId) };
        update(page.Items.length > 0 ? list : { ...list, nextPage: -1 });
      },
      (error: unknown) => {
        if (isNewest()) update({ ...latest.current, ...failLoad(latest.current, error) });
      },
    );
  }

  return [list, load] as const;
}

/**
 * Loads a card once for each search, compared by value, as soon as `isDue`, and at each return what is
 * new. It `hasList` if its full view has published one: that belongs to the search with which the card
 * is seen again, and not to what another device makes of it afterwards.
 */
export function useCardLoads(
  search: unknown,
  isDue: boolean,
  load: (loadType: LoadType) => void,
  hasList = false,
) {
  const key = JSON.stringify(search);
  const loaded = useRef<string>(undefined);
  const published = useRef<string>(undefined);
  const wasCovered = useRef(true);
  const hasBegun = useRef(false);
  const start = useEffectEvent(() => load(LoadType.Load));

  useEffect(() => {
    const isSeenAgain = isDue && wasCovered.current;
    wasCovered.current = !isDue;
    if (isSeenAgain) published.current = hasList ? key : undefined;
    if (!isDue || [loaded.current, published.current].includes(key)) return;
    loaded.current = key;
    published.current = undefined;
    hasBegun.current = true;
    start();
  }, [key, isDue, hasList]);

  // A load that begins with the return brings what was missed.
  const catchUp = () => hasBegun.current || load(LoadType.CatchUp);
  useInFront((isReturn) => isReturn && catchUp(), { isOn: isDue });
  useEffect(() => {
    hasBegun.current = false;
  });
}

/** The part of a list for a card. Its rows stay if a further page or a refresh fails. */
export const toCardList = <Item>(list: PagingState<Item>): PagingState<Item> => ({
  ...list,
  ...(list.data.length > 0 && { error: null, errorFrom: null }),
  data: list.data.slice(0, CARD_SIZE),
  nextPage: -1,
  loadType: list.loadType === LoadType.Load ? LoadType.Load : LoadType.Idle,
});

/**
 * The data that a full view has published, unless it was closed before its first answer, because
 * then none will follow, or holds a failure only, which must not take the place of rows.
 */
export const getSettledList = <Item>(list: PagingState<Item> | null | undefined) =>
  list && list.loadType !== LoadType.Load && (!list.error || list.data.length > 0)
    ? list
    : undefined;

/** The list of a card: that of its full view or of its own search, whichever came last. */
export function useCardList<Item>(
  updatedData: PagingState<Item> | null | undefined,
  own: PagingState<Item>,
): PagingState<Item> {
  const published = getSettledList(updatedData);
  const rows = getSettledList(own)?.data;
  const [last, setLast] = useState({ published, rows, isOwn: false });
  if (last.published !== published || last.rows !== rows) {
    setLast({ published, rows, isOwn: last.published === published && rows !== undefined });
  }
  return published && !last.isOwn ? published : own;
}
