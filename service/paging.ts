export type PageRequest = {
  page?: number;
  pageSize?: number;
};

/** One page of a list, in the form of the service's search results. */
export function cutPage<T>(entries: readonly T[], { page = 1, pageSize = 20 }: PageRequest) {
  const size = Math.max(1, Math.floor(pageSize));
  const start = (Math.max(1, page) - 1) * size;
  return {
    Page: page,
    PageSize: size,
    TotalPages: Math.ceil(entries.length / size),
    TotalRecordCount: entries.length,
    Items: entries.slice(start, start + size),
  };
}
