import { ANALYTICS_DATA_TYPES } from '@/features/analytics/templateConstants';

/** The charted codes once one of them is switched; nothing when that would leave the chart empty. */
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
