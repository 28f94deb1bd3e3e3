import type { ViewConfig } from '@/features/prices/components/layouts/layoutTypes';
import type { PriceSymbol } from '@/records/prices/types';

/** The props of the parts of the symbol picker. */
export type PickerProps = {
  /** The list to which symbols are added; those that it has already are not offered. */
  targetWatchlist?: { key: string; name: string };
  /** Missing options count as false. */
  viewConfig: ViewConfig;
  /** Called with the tapped row, if rows have no checkboxes. */
  callback?: (symbol: PriceSymbol) => void;
};
