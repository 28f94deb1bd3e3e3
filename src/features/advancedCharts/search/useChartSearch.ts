import { useInfiniteQuery } from '@tanstack/react-query';
import { useEffect, useId } from 'react';

import { reportFailure } from '@/features/charts/pageNotices';
import { queryClient } from '@/store/queryClient';

import { searchSeries, type SeriesSearch } from './seriesSearch';

/** The series that some filters describe, page by page, for as long as their screen is there. */
export function useChartSearch(search: SeriesSearch) {
  const id = useId();
  const { data, error, isFetching, hasNextPage, fetchNextPage, refetch } = useInfiniteQuery(
    {
      queryKey: ['chartSearch', id],
      queryFn: ({ pageParam }) => searchSeries(search, pageParam),
      initialPageParam: 1,
      getNextPageParam(last, pages) {
        const hasMore =
          last.rows.length > 0 && pages.flatMap(({ rows }) => rows).length < (pages[0]?.count ?? 0);
        return hasMore ? pages.length + 1 : undefined;
      },
      staleTime: Infinity,
      gcTime: 0,
    },
    queryClient,
  );

  useEffect(() => {
    if (error) reportFailure(error);
  }, [error]);

  return {
    searchResultData: data?.pages.flatMap(({ rows }) => rows) ?? [],
    searchMetaData: { count: data?.pages[0]?.count ?? 0 },
    isSearchLoading: isFetching,
    searchError: error,
    /** Asks for the first page again. */
    retrySearch: () => void refetch(),
    /** Asks for the next page; after a failure, for the same one. */
    fetchSearchData: () => void (hasNextPage && !isFetching && fetchNextPage()),
  };
}
