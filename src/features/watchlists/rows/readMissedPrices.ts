import type { PriceSymbol } from '@/records/prices/types';
import { searchApi } from '@/records/search/service';
import { readQuietly } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';

import { toCodesQuery } from './helpers';

const beginRead = createNewestCheck();

/**
 * The current prices of these symbols, for a screen that may have missed some. They are loaded in
 * the background, and failures show no notice.
 */
export async function readMissedPrices(codes: readonly string[]): Promise<PriceSymbol[]> {
  const searchText = toCodesQuery(codes);
  const isWanted = beginRead(searchText);
  const page = await readQuietly(
    () =>
      searchApi.getSymbols({
        searchText,
        page: 1,
        pageSize: codes.length,
        appendAstericks: false,
      }),
    isWanted,
  );
  return page?.Items ?? [];
}
