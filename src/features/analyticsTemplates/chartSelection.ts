import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';

/** The codes on the chart after one of them was switched; undefined if the chart would be empty. */
export function toggleCode(
  selected: readonly string[],
  code: string,
  dataType: string,
): string[] | undefined {
  // The seasonal chart draws one series.
  if (!selected.includes(code))
    return dataType === ANALYTICS_DATA_TYPES.Doe ? [code] : [...selected, code];
  const others = selected.filter((other) => other !== code);
  return others.length > 0 ? others : undefined;
}
