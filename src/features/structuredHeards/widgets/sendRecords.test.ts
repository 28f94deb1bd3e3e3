import type { GridRow } from '@/components/grid/gridPageTypes';

import { sendRecords } from './sendRecords';

const records = [...'ABCD'].map((id) => ({ id }));
const pick = (ids: string) => [...ids].map((id) => records.find((one) => one.id === id) ?? { id });

test.each([
  ['CD', 'ABCD', 'prependItems AB'],
  ['AB', 'ABCD', 'setData ABCD'],
  ['BC', 'ABCD', 'setData ABCD'],
  ['Cd', 'ABCd', 'setData ABCd'],
  ['ABC', 'BC', 'setData BC'],
])('a table of %s becomes %s by %s', (before, after, expected) => {
  const calls: string[] = [];
  const note = (name: string) => (rows: readonly GridRow[]) =>
    void calls.push(`${name} ${rows.map(({ id }) => id).join('')}`);
  const page = { setData: note('setData'), prependItems: note('prependItems') };
  sendRecords(page, pick(before), pick(after));
  expect(calls).toEqual([expected]);
});
