import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { setHasUnsavedWork } from './actions';

/**
 * For a chart that is lost when its screen is left. Takes the events of its page, so that the user
 * can be asked before that.
 */
export function useUnsavedWork() {
  const dispatch = useDispatch();

  // The app may have ended with another chart open.
  useEffect(() => void dispatch(setHasUnsavedWork(false)), [dispatch]);

  return (event: { type: string; isUnsaved?: boolean }) => {
    if (event.type === 'onUnsavedWork') dispatch(setHasUnsavedWork(event.isUnsaved === true));
  };
}
