import { mergeChanges } from '@/utils/mergeChanges';
import { isRecord } from '@/utils/shape';

import type { WidgetData } from './types';

type Members = Readonly<Record<string, unknown>>;

/** The columns that widgets show. They have no ids, but each is known by its field. */
const columnLists = ['visibleColumns', 'checkedDisplayOption'];

const changeColumns = <Data extends Members>(data: Data, change: (column: unknown) => unknown) => {
  const lists = columnLists.flatMap((name) => {
    const columns = data[name];
    return Array.isArray(columns) ? [[name, columns.map(change)] as const] : [];
  });
  return { ...data, ...Object.fromEntries(lists) };
};

/** The form in which the data of a tab can be joined. */
export const toJoinable = <Data extends Members>(data: Data) =>
  changeColumns(data, (column) => {
    if (!isRecord(column)) return { id: column };
    const { value: id, ...settings } = column;
    return { id, settings };
  });

export const fromJoinable = <Data extends Members>(data: Data) =>
  changeColumns(data, (entry) => {
    if (!isRecord(entry)) return entry;
    return isRecord(entry.settings) ? { ...entry.settings, value: entry.id } : entry.id;
  });

/**
 * What both sides have started from. A widget adds to it what it has shown by itself: that gives way
 * to the choice of another device, but is saved where there is none.
 */
export const getBase = <Data extends Members>(shown: Data, theirs: Members) =>
  Object.fromEntries(Object.entries(shown).filter(([name]) => theirs[name] !== undefined)) as Data;

/** The data of a tab, changed by what differs between the members that were shown and chosen. */
export const joinWidgetData = (data: WidgetData, shown: Members, chosen: Members): WidgetData => {
  const theirs = toJoinable(data);
  const base = getBase(toJoinable(shown), theirs);
  return fromJoinable(mergeChanges<Members>(base, toJoinable(chosen), theirs)) as WidgetData;
};
