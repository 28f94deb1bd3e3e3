import type { WatchlistEntry } from '@/features/watchlists/lists';
import { getOwn } from '@/utils/getOwn';
import { number, text } from '@/utils/shape';

import type { WidgetData } from './types';

/** The values of `selectedTab` in the data of a watchlist widget. */
export const ListTab = { Own: 1, Curated: 2 } as const;
export type ListTab = (typeof ListTab)[keyof typeof ListTab];

/** A public workspace opens with the public lists. */
export function getListTab({ selectedTab }: WidgetData, isPublic: boolean): ListTab {
  const saved = number.read(selectedTab);
  if (!saved) return isPublic ? ListTab.Curated : ListTab.Own;
  return saved === ListTab.Own ? ListTab.Own : ListTab.Curated;
}

/** The form in which a tab saves its list. */
export const toSelection = (tab: ListTab, { key, name }: Pick<WatchlistEntry, 'key' | 'name'>) =>
  tab === ListTab.Own
    ? { selectedListKey: key, selectedListLabel: name }
    : { selectedTab: tab, selectedPublicListKey: key };

const readSelection = (data: WidgetData, tab: ListTab) =>
  tab === ListTab.Own
    ? { key: text.read(data.selectedListKey), name: text.read(data.selectedListLabel) }
    : { key: text.read(data.selectedPublicListKey), name: undefined };

/**
 * The list of a tab: the saved one, or the first one for a new tab. It is identified by its key,
 * because its name can change; some clients save only the name. A deleted list is not replaced.
 */
export function findWatchlist(
  data: WidgetData,
  tab: ListTab,
  lists: readonly WatchlistEntry[],
  newKeys: Readonly<Record<string, string>>,
): WatchlistEntry | undefined {
  const { key, name } = readSelection(data, tab);
  if (!key && !name) return lists[0];
  const currentKey = key && (getOwn(newKeys, key) ?? key);
  return lists.find((list) => list.key === currentKey) ?? lists.find((list) => list.name === name);
}
