import type { ViewConfig } from '@/features/prices/components/layouts/layoutTypes';
import type { PriceSymbol } from '@/records/prices/types';

/** What the parts of the symbol picker are told. */
export type PickerProps = {
  /** The list that is to receive the symbols; what it holds is not offered. */
  targetWatchlist?: { key: string; name: string };
  /** A switch that is left out is off. */
  viewConfig: ViewConfig;
  /** Receives the row that the user taps, where rows have no tick boxes. */
  callback?: (symbol: PriceSymbol) => void;
};
