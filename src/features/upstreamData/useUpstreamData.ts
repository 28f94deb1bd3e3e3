import { skipToken, useQueries, useQuery, type UseQueryResult } from '@tanstack/react-query';
import { useSelector } from 'react-redux';

import { type DataSource, loadCounts, loadPage, PAGE_SIZE } from './loads';
import { createDataSetClient } from './service';
import { getQueryOffset } from './slice';
import type { UpstreamDataSet, UpstreamGridRow } from './types';

/** An answer stays valid as long as it is shown, and a failure is shown at once. */
const whileShown = { staleTime: Infinity, gcTime: 0 } as const;

/**
 * The schema of a data set. `key` separates its answers from those of all others, including its
 * copy for another region, which has the same schema.
 */
function useSchema({ entryPoint, kind }: UpstreamDataSet) {
  const client = createDataSetClient(entryPoint);

  const schema = useQuery({
    ...whileShown,
    queryKey: ['configData', entryPoint],
    queryFn: () => client.getFields(),
  });
  const fields = schema.data;
  const getSource = fields && ((): DataSource => ({ client, name: kind, fields }));
  return { schema, getSource, key: [entryPoint, kind] };
}

const hasFailed = ({ isError, isFetching }: UseQueryResult) => isError && !isFetching;

/** The row counts of a data set; null when it has nothing to count. */
export function useUpstreamCounts(dataSet: UpstreamDataSet) {
  const { schema, getSource, key } = useSchema(dataSet);
  const counts = useQuery({
    ...whileShown,
    queryKey: ['countData', ...key],
    queryFn: getSource ? () => loadCounts(getSource()) : skipToken,
  });
  const awaited = getSource ? counts : schema;
  return {
    countData: counts.data,
    hasFailed: hasFailed(awaited),
    retry: () => void awaited.refetch(),
  };
}

function joinPages(pages: UseQueryResult<UpstreamGridRow[] | null>[]) {
  const last = pages.at(-1);
  return {
    rows: pages.flatMap(({ data }) => data ?? []),
    /**
     * The length of the last page that is needed: undefined until it is loaded, null without a
     * table.
     */
    lastLength: last?.data && last.data.length,
    isFailed: last !== undefined && hasFailed(last),
    refetch: last?.refetch,
  };
}

/** The rows of a data set, up to the last page that is needed. */
export function useUpstreamGrid(dataSet: UpstreamDataSet) {
  const { schema, getSource, key } = useSchema(dataSet);
  const offset = useSelector(getQueryOffset);
  const { rows, lastLength, isFailed, refetch } = useQueries({
    queries: Array.from({ length: offset + 1 }, (_, page) => ({
      ...whileShown,
      queryKey: ['gridData', ...key, page],
      queryFn: getSource ? () => loadPage(getSource(), page) : skipToken,
    })),
    combine: joinPages,
  });
  const isBroken = hasFailed(schema) || isFailed || lastLength === null;
  return {
    rows,
    hasFailed: isBroken,
    isLoading: lastLength === undefined && !isBroken,
    /** The service does not mark the end: a page that is not full is the last one. */
    hasMore: lastLength === undefined || lastLength === PAGE_SIZE,
    retry: () => void (getSource ? refetch?.() : schema.refetch()),
  };
}
