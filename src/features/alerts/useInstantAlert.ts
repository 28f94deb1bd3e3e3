import { useDispatch } from 'react-redux';

import { AlertOptionsType } from './alertOptions';
import { setDefaultState } from './filterEditor/slice';
import { addAlert, setAlertOption, setDefaultAlertOptions } from './slice';
import type { AlertInput } from './types';

/** Makes an alert at once, whatever was left in the options and in the editor of filters. */
export function useInstantAlert() {
  const dispatch = useDispatch();

  const createInstantAlert = (input: AlertInput) => {
    dispatch(setDefaultAlertOptions());
    dispatch(setDefaultState());
    if (input.type === 'outages') dispatch(setAlertOption(AlertOptionsType.Email, true));
    dispatch(addAlert(input));
  };

  return { createInstantAlert };
}
