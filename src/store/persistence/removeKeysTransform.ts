import type { Transform } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';

import { createMemberReplacer } from './replaceMembers';

/**
 * A restored list is neither loading nor failed. Failures are not even written: they hold the
 * request, and that holds the user's token.
 */
export const removeKeysTransform: Transform<unknown, unknown> = {
  in: createMemberReplacer({ error: null }),
  out: createMemberReplacer({ error: null, isLoading: false, loadType: LoadType.Idle }),
};
