import type { UserRoot } from '@/store/user/selectors';

import { AlertOptionsType } from './alertOptions';
import { getDefaultAlertLanguageSet } from './selectors';
import { setAlertOption, setDefaultAlertOptions } from './slice';

/**
 * The actions that end the editing of an alert, so that none of its values get into the next one.
 */
export const getEditingResets = (state: UserRoot) => [
  setDefaultAlertOptions(),
  setAlertOption(AlertOptionsType.Languages, getDefaultAlertLanguageSet(state)),
];
