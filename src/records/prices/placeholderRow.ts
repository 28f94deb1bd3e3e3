import { AppConstants } from '@/constants/appConstants';

import type { PriceSymbol } from './types';

/** Whether nothing but its code is known of a symbol. */
export const hasOnlySymbolKey = (item: object): boolean =>
  Object.keys(item).length === 1 && 'Symbol' in item;

/** A row that stands for a code without a price. */
export const isPlaceholderRow = (item: PriceSymbol): boolean =>
  item.Description === AppConstants.NO_DATA || hasOnlySymbolKey(item);
