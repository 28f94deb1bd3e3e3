import { useEffectEvent, useLayoutEffect } from 'react';
import { useSelector, useStore } from 'react-redux';

import { getAlertFilters } from '@/features/alerts/alertFilters';
import { AlertOptionsType, getDefaultTime } from '@/features/alerts/alertOptions';
import type { ManageAlertParams } from '@/features/alerts/manageAlert';
import { getAlertById, getNames } from '@/features/alerts/selectors';
import {
  type AlertsRoot,
  setAlertName,
  setAlertOption,
  setDefaultAlertOptions,
  setUpdateData,
} from '@/features/alerts/slice';
import { AlertCode } from '@/features/alerts/types';
import { getPreferences } from '@/store/user/getPreferences';
import type { UserRoot } from '@/store/user/selectors';
import { getFreeName } from '@/utils/getFreeName';

import { setManageFilters } from '../filterEditor/slice';

/**
 * Fills the options and the filter editor from the alert, unless the user is already editing it.
 */
export function useStartEditing({ id, fromAlertPage, reportName }: ManageAlertParams) {
  const { dispatch, getState } = useStore<AlertsRoot & UserRoot>();
  // A link may open the sheet before the alerts are loaded.
  const isThere = useSelector(getAlertById(id)) !== undefined;

  const start = useEffectEvent(() => {
    const state = getState();
    const alert = getAlertById(id)(state);
    // Options may be left from an alert whose editing was interrupted, for example by a link.
    dispatch(setDefaultAlertOptions());
    if (reportName) dispatch(setAlertName(getFreeName(getNames(state), reportName)));
    const time = getDefaultTime(getPreferences(state).utcOffset * 60);
    dispatch(setAlertOption(AlertOptionsType.Time, time));
    if (!alert) return;
    dispatch(setUpdateData(alert.Id));
    if (alert.Type === AlertCode.news) dispatch(setManageFilters(getAlertFilters(alert)));
  });

  useLayoutEffect(() => {
    if (!fromAlertPage) start();
  }, [id, isThere, fromAlertPage, reportName]);
}
