import { createTransform } from 'redux-persist';

import { isRecord } from '@/utils/shape';

import type { SliceName } from '../slices';

/** Of the search only the recent terms are stored: neither a letter nor a hit causes a write. */
export function createSearchTransform() {
  let written: { recentSearchTerms: unknown } | undefined;

  return createTransform<unknown, unknown>(
    (slice) => {
      if (!isRecord(slice)) return slice;
      const { recentSearchTerms } = slice;
      // The storage tells by its reference whether a slice has changed.
      if (written?.recentSearchTerms !== recentSearchTerms) written = { recentSearchTerms };
      return written;
    },
    null,
    { whitelist: ['search'] satisfies SliceName[] },
  );
}
