import { useSelector } from 'react-redux';

import { useToday } from '@/components/calendar/useToday';
import {
  getKeySymbols,
  getNewKeys,
  getPrivateWatchlist,
  getTavrinWatchlist,
} from '@/features/watchlists/selectors';
import {
  findWatchlist,
  getListTab,
  ListTab,
  toSelection,
} from '@/features/workspace/savedWatchlist';
import { EnumTimeFilter } from '@/features/workspace/periods';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';

import { getPriceDays } from './savedData';

/** The list of a widget, with the lists and the days that it can show. */
export function useWidgetList({ widgetTabData: data, isPublic }: AnyWidgetProps) {
  const tab = getListTab(data, isPublic);
  const lists = useSelector(tab === ListTab.Own ? getPrivateWatchlist : getTavrinWatchlist);
  const newKeys = useSelector(getNewKeys);
  const shown = findWatchlist(data, tab, lists, newKeys);

  const selection = shown && toSelection(tab, shown);
  const isSaved = Object.entries(selection ?? {}).every(([name, value]) => data[name] === value);

  return {
    tab,
    lists,
    shown,
    /** The data that the tab still has to save for its current list. */
    unsaved: isSaved ? undefined : selection,
    symbolCodes: useSelector(getKeySymbols(shown?.key ?? '')),
    priceDays: getPriceDays(data, useToday()),
    isRolling: data.addAdditionalPrices === EnumTimeFilter.FIVE_DAY,
  };
}
