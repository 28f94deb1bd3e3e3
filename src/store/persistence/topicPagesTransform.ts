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

/** Only the filters of the feeds are stored, so that live prices cause no writes. */
export function createTopicPagesTransform() {
  let written: unknown;

  return createTransform<unknown, unknown>(
    (slice) => {
      if (!isRecord(slice)) return slice;
      const stored = Object.fromEntries(
        Object.entries(slice).map(([id, page]) => [id, keepChoices(page)]),
      );
      // The storage compares references to find out what has changed.
      if (!dequal(stored, written)) written = stored;
      return written;
    },
    null,
    { whitelist: ['topicPages'] satisfies SliceName[] },
  );
}
