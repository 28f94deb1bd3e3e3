import { createListed } from '@/store/createListed';

import type { PriceSymbol } from './types';

/** The prices of each answered search, whichever list has asked for them. */
export const listedPrices = createListed<PriceSymbol>();
