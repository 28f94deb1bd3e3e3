import { AppConstants } from '@/constants/appConstants';

import {
  countPages,
  findRowsWithValues,
  loadRemainingPages,
  loadSeries,
  type OpenTemplate,
  toSearchRows,
} from '../loads';
import type { ApiData } from '../types';

/** How many values the first pages hold, those of all sources together. */
const countValues = ({ sources = {} }: ApiData, pages: number) =>
  Object.values(sources).reduce(
    (sum, paging) => sum + (paging ? Math.min(paging.count, pages * paging.pageSize) : 0),
    0,
  );

/** The last page that fits into a file. */
function findLastPage(values: ApiData, held: number) {
  const last = countPages(values.metadata);
  let page = held;
  while (page < last && countValues(values, page + 1) <= AppConstants.ANALYTICS_DATA_THRESHOLD) {
    page += 1;
  }
  return page;
}

export type ExportedPart = {
  /** The number of values in the file. */
  written: number;
  /** The number of values that there are. */
  total: number;
};

/**
 * A template with all its values, of which the screen may hold the first pages only. `part` is set
 * if there are more than a file can hold.
 */
export async function loadExported(
  template: OpenTemplate,
  onProgress: (share: number) => void,
): Promise<{ template: OpenTemplate; part?: ExportedPart }> {
  const { apiData, dataType, pageNumber, isPageLoading } = template;
  const pages = countPages(apiData.metadata);
  const held = isPageLoading ? pageNumber - 1 : pageNumber;
  // The list has every series only if there is no further page.
  if (pages <= 1) return { template };

  const last = findLastPage(apiData, held);
  let done = 0;
  const onPage = () => {
    done += 1;
    onProgress(done / (last - held));
  };
  const [values, series] = await Promise.all([
    loadRemainingPages(template, apiData, { from: held + 1, to: last, onPage }),
    // The screen lists only the series of the first page; others, such as forecasts, begin later.
    loadSeries(template),
  ]);
  const results = await findRowsWithValues(toSearchRows(series, dataType), values.results);
  return {
    template: { ...template, apiData: values, searchData: { results } },
    part:
      last < pages
        ? { written: countValues(apiData, last), total: countValues(apiData, pages) }
        : undefined,
  };
}
