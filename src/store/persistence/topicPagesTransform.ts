import { createTransform } from 'redux-persist';

import { isRecord } from '@/utils/shape';

import type { SliceName } from '../slices';

const keepChoices = (page: unknown) =>
  Object.fromEntries(
    Object.entries(isRecord(page) ? page : {}).flatMap(([name, feed]) => {
      if (!isRecord(feed) || !('facetFilters' in feed)) return [];
      const { filters, facets, facetFilters, defaultFilters } = feed;
      return [[name, { filters, facets, facetFilters, defaultFilters }]];
    }),
  );

/** Only the filters of the feeds are stored, so that live prices cause no writes. */
export const topicPagesTransform = createTransform<unknown, unknown>(
  (slice) =>
    isRecord(slice)
      ? Object.fromEntries(Object.entries(slice).map(([id, page]) => [id, keepChoices(page)]))
      : slice,
  null,
  { whitelist: ['topicPages'] satisfies SliceName[] },
);
