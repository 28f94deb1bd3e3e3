import { useState } from 'react';
import { useSelector } from 'react-redux';

import type { WatchlistEntry } from '@/features/watchlists/lists';
import {
  getKeySymbols,
  getNewKeys,
  getPrivateWatchlist,
  getTavrinWatchlist,
} from '@/features/watchlists/selectors';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';
import { getOwn } from '@/utils/getOwn';

import { getListTab, getPriceDays, ListTab } from './savedData';
import type { WatchlistRequest } from './useWatchlist';

/** The form in which a tab saves its list. */
export const toSelection = (tab: ListTab, { key, name }: WatchlistEntry) =>
  tab === ListTab.Own
    ? { selectedListKey: key, selectedListLabel: name }
    : { selectedTab: tab, selectedPublicListKey: key };

/** The list of a widget: the saved one, or else the first of its kind. */
export function useWidgetList({ widgetTabData: data, isPublic }: AnyWidgetProps) {
  const tab = getListTab(data, isPublic);
  const isOwnTab = tab === ListTab.Own;
  const lists = useSelector(isOwnTab ? getPrivateWatchlist : getTavrinWatchlist);
  const newKeys = useSelector(getNewKeys);
  // A user's own list is saved by its name, which can change, so the current one is also remembered
  // by its key.
  const [seenKey, setSeenKey] = useState('');

  const withKey = (wanted: unknown) => lists.find(({ key }) => key === wanted);
  const saved = isOwnTab
    ? (lists.find(({ name }) => name === data.selectedListLabel) ??
      withKey(getOwn(newKeys, seenKey) ?? seenKey))
    : withKey(data.selectedPublicListKey);
  if (isOwnTab && saved && saved.key !== seenKey) setSeenKey(saved.key);

  const shown = saved ?? lists.at(0);
  const selection = shown && toSelection(tab, shown);
  const isSaved = Object.entries(selection ?? {}).every(([name, value]) => data[name] === value);

  const symbolCodes = useSelector(getKeySymbols(shown?.key ?? ''));
  const priceDays = getPriceDays(data);
  const request: WatchlistRequest = {
    symbolCodes,
    priceDates: priceDays.map(({ rowDate }) => rowDate),
  };

  return {
    tab,
    lists,
    shown,
    /** The data that the tab still has to save for its current list. */
    unsaved: isSaved ? undefined : selection,
    priceDays,
    request,
  };
}
