import { useDispatch, useSelector } from 'react-redux';

import { AlertOptionsType } from './alertOptions';
import { setDefaultState } from './filterEditor/slice';
import { getDefaultAlertLanguageSet } from './selectors';
import { setAlertOption, setDefaultAlertOptions } from './slice';

/** Gives the function that forgets the alert that was edited, so that nothing of it steers the next. */
export function useFinishEditing() {
  const dispatch = useDispatch();
  const languages = useSelector(getDefaultAlertLanguageSet);

  return () => {
    dispatch(setDefaultAlertOptions());
    dispatch(setAlertOption(AlertOptionsType.Languages, languages));
    dispatch(setDefaultState());
  };
}
