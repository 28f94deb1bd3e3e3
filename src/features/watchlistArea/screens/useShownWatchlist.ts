import { useState } from 'react';
import { useSelector } from 'react-redux';

import {
  getNewKeys,
  getNewWatchlistKey,
  getPrivateWatchlist,
  getTavrinWatchlist,
} from '@/features/watchlists/selectors';
import { getOwn } from '@/utils/getOwn';

/**
 * The current list: the one that the user has chosen or just created, or else the first of their
 * own.
 */
export function useShownWatchlist() {
  const own = useSelector(getPrivateWatchlist);
  const curated = useSelector(getTavrinWatchlist);
  const newKeys = useSelector(getNewKeys);
  const madeKey = useSelector(getNewWatchlistKey);
  const [chosenKey, show] = useState(madeKey ?? undefined);
  const [seenMadeKey, setSeenMadeKey] = useState(madeKey);

  const key = chosenKey && (getOwn(newKeys, chosenKey) ?? chosenKey);
  const shown = [...own, ...curated].find((list) => list.key === key) ?? own.at(0);

  if (madeKey !== seenMadeKey) {
    setSeenMadeKey(madeKey);
    if (madeKey) show(madeKey);
  } else if (shown && shown.key !== key) {
    // Keeps the list on the screen when another one is dragged to the top.
    show(shown.key);
  }

  /** Shows the next list, because the current one is about to be deleted. */
  const showNext = () => show(own[own.findIndex((list) => list === shown) + 1]?.key ?? own[0]?.key);

  return { shown, show, showNext };
}
