import { dequal } from 'dequal/lite';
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

/** Of topic pages only the filters of their feeds are stored: a live price causes no write. */
export function createTopicPagesTransform() {
  let written: unknown;

  return createTransform<unknown, unknown>(
    (slice) => {
      if (!isRecord(slice)) return slice;
      const stored = Object.fromEntries(
        Object.entries(slice).map(([id, page]) => [id, keepChoices(page)]),
      );
      // The storage tells by its reference whether a slice has changed.
      if (!dequal(stored, written)) written = stored;
      return written;
    },
    null,
    { whitelist: ['topicPages'] satisfies SliceName[] },
  );
}
