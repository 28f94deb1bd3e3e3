import { select } from 'typed-redux-saga';

import type { SearchFilters } from '@/constants/filters';
import { getFavoriteReportsList } from '@/features/bookmarks/reports/favorites/selectors';
import { newsApi } from '@/records/articles/service';
import { isShowFavorite } from '@/records/reports/facets';
import { getReportKey } from '@/records/reports/reportHelpers';
import { sanitizeReportsData } from '@/records/reports/sanitize';
import type { ReportPage } from '@/records/reports/types';
import { getNextPage } from '@/store/listRows';

const PAGE_SIZE = 20;

type ReportSearch = Omit<Parameters<typeof newsApi.getReports>[0], 'page'>;

/**
 * Returns what reads a page of a search for reports. "Saved Reports Only" searches for names, which
 * also finds other languages of a saved report: a page goes without these, and one that has only such
 * is passed over.
 */
export function* createPageReader(search: ReportSearch, { custom }: Partial<SearchFilters>) {
  const savedKeys = isShowFavorite(custom) ? yield* select(getFavoriteReportsList) : undefined;

  return async function readPage(page: number): Promise<ReportPage> {
    const answer = sanitizeReportsData(await newsApi.getReports({ ...search, page }));
    if (!savedKeys) return answer;
    const found = { ...answer, Page: page };
    const Items = answer.Items.filter((report) => savedKeys.includes(getReportKey(report)));
    if (Items.length > 0) return { ...found, Items };
    const next = answer.Items.length > 0 ? getNextPage(found) : -1;
    if (next !== -1) return readPage(next);
    const count = search.filters.publication?.length ?? 0;
    return { ...found, Items, TotalPages: Math.ceil(count / PAGE_SIZE), TotalRecordCount: count };
  };
}
