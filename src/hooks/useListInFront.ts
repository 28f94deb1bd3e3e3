import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { runAfterInteractions, runOnNextFrame } from '@/platform/device/appLife';
import { getArticleLanguages } from '@/store/user/getLanguageParams';
import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';

import { useVisit } from './useInFront';

type ListInFront = {
  getList: () => { data: readonly unknown[] | null; loadType: LoadType };
  load: (loadType: LoadType) => void;
  /** What the list shows, as far as that can change. */
  search?: string;
  /** False while nothing can be loaded. Afterwards the list begins anew. */
  isOn?: boolean;
  /** A live list hears of the returns of the app from `useLiveItems`. */
  isLive?: boolean;
};

/**
 * Loads a list when its screen is in front: at first, and for another search or after a change of the
 * language of articles. A return begins nothing anew: it leaves the rows, or the load that is on its
 * way, and adds what has been published since.
 */
export function useListInFront({
  getList,
  load,
  search: ownSearch = '',
  isOn = true,
  isLive = false,
}: ListInFront) {
  const visit = useVisit(isLive);
  const loaded = useRef<string>(undefined);
  const languages = useSelector((state: UserRoot) =>
    getArticleLanguages(getPreferences(state)).join(),
  );
  const search = `${ownSearch} ${languages}`;

  const hasRows = () => Boolean(getList().data?.length);
  const greet = useEffectEvent(() => {
    const isReturn = loaded.current === search;
    loaded.current = search;
    const isBegun = hasRows() || getList().loadType === LoadType.Load;
    load(isReturn && isBegun ? LoadType.CatchUp : LoadType.Load);
  });
  const greetInTurn = useEffectEvent(() => {
    const isOther = loaded.current !== undefined && loaded.current !== search;
    // Draws the known rows first, because starting a request takes a browser some time.
    const run = hasRows() && !isOther ? runAfterInteractions : runOnNextFrame;
    return run(() => greet());
  });
  useEffect(() => {
    if (!isOn) loaded.current = undefined;
    return isOn && visit ? greetInTurn() : undefined;
  }, [isOn, visit, search]);
}
