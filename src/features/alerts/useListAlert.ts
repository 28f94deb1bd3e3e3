import { useSelector, useStore } from 'react-redux';

import { toAlertInput } from './alertLists';
import { isActive } from './alertRecord';
import { getAlertById, isBellLoading, newsInstantAlertId } from './selectors';
import { addAlert, type AlertsRoot, pressBell } from './slice';
import type { AlertList } from './types';

/**
 * The bell of a list, which creates, resumes or deletes the alert with that list's filters. Only the
 * result of `checkAlert` for the same list makes it active.
 */
export function useListAlert<Root>(readList: (state: Root) => AlertList) {
  const { dispatch, getState } = useStore<AlertsRoot & Root>();
  const alert = useSelector((state: AlertsRoot & Root) =>
    getAlertById(newsInstantAlertId(readList(state))(state))(state),
  );
  const isLoading = useSelector((state: AlertsRoot & Root) =>
    isBellLoading(readList(state))(state),
  );

  const onPress = () => {
    if (isLoading) return;
    dispatch(alert ? pressBell(alert) : addAlert(toAlertInput(readList(getState()))));
  };

  return { isActive: isActive(alert), isLoading, onPress };
}
