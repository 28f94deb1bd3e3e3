import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import type { HistoryPoint } from '@/records/prices/symbolHistory';
import type { PriceSymbol } from '@/records/prices/types';
import type { PriceText } from '@/records/prices/values';

/** Options of a price row; each layout uses those that it knows. */
export type ViewConfig = {
  showChart?: boolean;
  showPrice?: boolean;
  showFilter?: boolean;
  showCheckBox?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  chartStyle?: StyleProp<ViewStyle>;
  /** Adds a button that closes the sheet around the row. */
  withCloseButton?: boolean;
};

export type SymbolLayoutProps = {
  item: PriceSymbol;
  /** The day of the price. */
  date: string;
  /** The second line. */
  details: string;
  priceValue: PriceText;
  priceOriginalValue: PriceText;
  /** Colour of the direction in which the price has gone. */
  deltaColor: string;
  chartData?: readonly HistoryPoint[];
  /** The symbol is among those on the chart of its page. */
  isInChart?: boolean;
  isShowChart?: boolean;
  isShowYIndicator?: boolean;
  /** The row is a preview of its layout. */
  isDisplayOptions?: boolean;
  /** What the row says as a whole; without it, its texts are read one by one. */
  accessibilityLabel?: string;
  viewConfig?: ViewConfig;
  isWatchlistEditMode?: boolean;
  /** The symbol is a calculated series. */
  isCalculation?: boolean;
  children?: ReactNode;
};
