import { dequal } from 'dequal/lite';
import type { Transform } from 'redux-persist';

import { isRecord } from '@/utils/shape';

const keepChoices = (page: unknown) =>
  Object.fromEntries(
    Object.entries(isRecord(page) ? page : {}).flatMap(([name, feed]) => {
      if (!isRecord(feed) || !('facetFilters' in feed)) return [];
      const { filters, facets, facetFilters, defaultFilters } = feed;
      return [[name, { filters, facets, facetFilters, defaultFilters }]];
    }),
  );

/** Of topic pages only the filters of their feeds are stored: a live price causes no write. */
export function createTopicPagesTransform(): Transform<unknown, unknown> {
  let written: unknown;

  return {
    in(slice, name) {
      if (name !== 'topicPages' || !isRecord(slice)) return slice;
      const stored = Object.fromEntries(
        Object.entries(slice).map(([id, page]) => [id, keepChoices(page)]),
      );
      // The storage tells by its reference whether a slice has changed.
      if (!dequal(stored, written)) written = stored;
      return written;
    },
    out: (slice) => slice,
  };
}
