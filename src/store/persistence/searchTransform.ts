import type { Transform } from 'redux-persist';

import { isRecord } from '@/utils/shape';

/** Of the search only the recent terms are stored: neither a letter nor a hit causes a write. */
export function createSearchTransform(): Transform<unknown, unknown> {
  let written: { recentSearchTerms: unknown } | undefined;

  return {
    in(slice, name) {
      if (name !== 'search' || !isRecord(slice)) return slice;
      const { recentSearchTerms } = slice;
      // The storage tells by its reference whether a slice has changed.
      if (written?.recentSearchTerms !== recentSearchTerms) written = { recentSearchTerms };
      return written;
    },
    out: (slice) => slice,
  };
}
