import type { Transform } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';

import { setValueDeep } from './setValueDeep';

/**
 * A restored list is neither loading nor failed. Failures are not even written: they hold the
 * request, and that holds the user's token. Nor are the token of the map services and a chat, which
 * ends with the app. The charts of unsaved calculations have ended with it, too.
 */
export const removeKeysTransform: Transform<unknown, unknown> = {
  in: setValueDeep({ error: null, emsTokenData: '', conversation: undefined }),
  out: setValueDeep({
    error: null,
    emsTokenData: '',
    isLoading: false,
    loadType: LoadType.Idle,
    calculationLocalData: [],
  }),
};
