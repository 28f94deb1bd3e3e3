import type { Transform } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';

import { createMemberReplacer } from './replaceMembers';

/**
 * A restored list is neither loading nor failed. Failures are not even written: they hold the
 * request, and that holds the user's token. Nor is the token of the map services.
 */
export const removeKeysTransform: Transform<unknown, unknown> = {
  in: createMemberReplacer({ error: null, emsTokenData: '' }),
  out: createMemberReplacer({
    error: null,
    emsTokenData: '',
    isLoading: false,
    loadType: LoadType.Idle,
  }),
};
