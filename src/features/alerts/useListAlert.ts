import { useSelector, useStore } from 'react-redux';

import { toAlertInput } from './alertLists';
import { isBellLoading, newsInstantAlertId } from './selectors';
import { addAlert, type AlertsRoot, deleteAlert } from './slice';
import type { AlertList } from './types';

/**
 * The bell of a list, which creates, resumes or deletes the alert with that list's filters. Only the
 * result of `checkAlert` for the same list makes it active.
 */
export function useListAlert<Root>(readList: (state: Root) => AlertList) {
  const { dispatch, getState } = useStore<AlertsRoot & Root>();
  const id = useSelector((state: AlertsRoot & Root) => newsInstantAlertId(readList(state))(state));
  const isLoading = useSelector((state: AlertsRoot & Root) =>
    isBellLoading(readList(state))(state),
  );

  const onPress = () => {
    if (isLoading) return;
    dispatch(id ? deleteAlert({ id }) : addAlert(toAlertInput(readList(getState()))));
  };

  return { isActive: Boolean(id), isLoading, onPress };
}
