import { withLastPrice } from '@/features/prices/chartSeries';
import { formatAssessedDay, getUnitText, joinDetails } from '@/features/prices/rowTexts';
import type { ChartSummary } from '@/features/prices/selectors';
import type { HistoryPoint } from '@/records/prices/symbolHistory';
import type { SymbolMetadata } from '@/records/prices/types';
import { getWrittenPrice } from '@/records/prices/values';

/** The price without the unit that its text may end in. */
export function getPriceText({ Price, UOM }: SymbolMetadata): string {
  const text = getWrittenPrice(Price);
  // There is a separator between the price and its unit.
  const end = UOM ? text.indexOf(UOM) - 1 : -1;
  return end >= 0 ? text.slice(0, end) : text;
}

/** "PCA123 - 3/5/2024 - USD/bbl". */
export function getDetailsText(metadata: SymbolMetadata, culture: string): string {
  const date = formatAssessedDay(metadata.MetadataRows?.['Assessed Date'], culture);
  return joinDetails(metadata.Symbol, date, getUnitText(metadata));
}

/** The points of the first series, in the form for the small chart. */
export function getSparklineData(
  summary: ChartSummary,
  price: SymbolMetadata,
): HistoryPoint[] | undefined {
  const [first] = withLastPrice(summary.items, price);
  return first?.data.map(({ timeRaw, value }) => [timeRaw, value]);
}
