import { write } from './write';

type List = { data: string[]; isLoading: boolean; error?: unknown };
type Lists = { [name: string]: List };

// `npm run types` runs these checks: an expected error that does not come fails it, too.
export function writeIntoList(list: List, rows: readonly string[], changes: Partial<List>) {
  write(list, { data: rows, isLoading: false });
  write(list, changes);

  // @ts-expect-error It has no such member.
  write(list, { isLoadng: true });
  // @ts-expect-error Nor behind others that it has.
  write(list, { ...changes, isLoadng: true });
  // @ts-expect-error The member holds something else.
  write(list, { isLoading: 'yes' });
  // @ts-expect-error It is always there.
  write(list, { data: undefined });
}

export function writeIntoLists(lists: Lists, name: string, list: List) {
  write(lists, { [name]: { ...list, isLoading: false } });

  // @ts-expect-error The lists have no such member.
  write(lists, { [name]: { ...list, isLoadng: false } });
}
