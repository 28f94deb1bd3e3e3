import type { UserRoot } from '@/store/user/selectors';

import { AlertOptionsType } from './alertOptions';
import { getDefaultAlertLanguageSet } from './selectors';
import { setAlertOption, setDefaultAlertOptions } from './slice';

/** The actions that forget the alert that was edited, so that nothing of it steers the next. */
export const getEditingResets = (state: UserRoot) => [
  setDefaultAlertOptions(),
  setAlertOption(AlertOptionsType.Languages, getDefaultAlertLanguageSet(state)),
];
