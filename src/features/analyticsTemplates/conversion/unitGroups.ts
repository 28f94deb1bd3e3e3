import type { UnitPickerEntry } from '@/features/charts/types';

export type UnitGroup = { Category: string; uomConversionList: string[] };

/** The units under each heading of a picker's entries; those before the first have none. */
export function getUnitGroups(entries: readonly UnitPickerEntry[]): UnitGroup[] {
  const groups: UnitGroup[] = [];
  for (const { label, value, selectable } of entries) {
    if (selectable) groups.at(-1)?.uomConversionList.push(value);
    else groups.push({ Category: label, uomConversionList: [] });
  }
  return groups;
}
