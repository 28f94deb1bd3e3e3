import { createTransform } from 'redux-persist';

import { isRecord } from '@/utils/shape';

import type { SliceName } from '../slices';

/** Only the recent search terms are stored, so that typing and results cause no writes. */
export const searchTransform = createTransform<unknown, unknown>(
  (slice) => (isRecord(slice) ? { recentSearchTerms: slice.recentSearchTerms } : slice),
  null,
  { whitelist: ['search'] satisfies SliceName[] },
);
