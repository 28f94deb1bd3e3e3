import type { PriceSymbol } from '@/records/prices/types';
import { searchApi } from '@/records/search/service';
import { loadAllPages } from '@/store/loadAllPages';

import { toCodesQuery } from './helpers';

/**
 * The prices with these codes, in any order. The service may send shorter pages than it is asked
 * for, and what stands on a later one would look as if it were no longer published.
 */
export async function findPrices(
  codes: readonly string[],
  metadata?: string,
): Promise<PriceSymbol[]> {
  if (codes.length === 0) return [];
  const search = { searchText: toCodesQuery(codes), pageSize: codes.length, metadata };
  const pages = await loadAllPages(
    (page) => searchApi.getSymbols({ ...search, page, appendAstericks: false }),
    ({ Total }) => Total,
  );
  return pages.flatMap(({ Items }) => Items);
}
