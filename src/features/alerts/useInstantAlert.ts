import { useDispatch } from 'react-redux';

import { addAlert } from './slice';
import type { AlertInput } from './types';
import { useFinishEditing } from './useFinishEditing';

/** Creates an alert at once, and ignores values left in the options and in the filter editor. */
export function useInstantAlert() {
  const dispatch = useDispatch();
  const finishEditing = useFinishEditing();

  const createInstantAlert = (input: AlertInput) => {
    finishEditing();
    dispatch(addAlert(input));
  };

  return { createInstantAlert };
}
