import { useDispatch } from 'react-redux';

import { addAlert } from './slice';
import type { AlertInput } from './types';
import { useFinishEditing } from './useFinishEditing';

/** Makes an alert at once, whatever was left in the options and in the editor of filters. */
export function useInstantAlert() {
  const dispatch = useDispatch();
  const finishEditing = useFinishEditing();

  const createInstantAlert = (input: AlertInput) => {
    finishEditing();
    dispatch(addAlert(input));
  };

  return { createInstantAlert };
}
