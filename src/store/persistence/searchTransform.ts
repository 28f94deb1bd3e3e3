import { createTransform } from 'redux-persist';

import { isRecord } from '@/utils/shape';

import type { SliceName } from '../slices';

/** Only the recent search terms are stored, so that typing and results cause no writes. */
export function createSearchTransform() {
  let written: { recentSearchTerms: unknown } | undefined;

  return createTransform<unknown, unknown>(
    (slice) => {
      if (!isRecord(slice)) return slice;
      const { recentSearchTerms } = slice;
      // The storage compares references to find out what has changed.
      if (written?.recentSearchTerms !== recentSearchTerms) written = { recentSearchTerms };
      return written;
    },
    null,
    { whitelist: ['search'] satisfies SliceName[] },
  );
}
