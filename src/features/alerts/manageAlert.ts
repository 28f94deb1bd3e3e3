import { closeOverlays } from '@/hub/closeOverlays';
import type { NotificationRequest } from '@/hub/hosts';
import { type ALERTS_TABS, MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { OFFER_TIME, openOver } from '@/hub/place';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { leaveForDashboard } from '@/services/askToLeave';
import { BottomOffset } from '@/theme/metrics';

import type { Alert, AlertId, AlertType } from './types';

export type AlertsTabName = (typeof ALERTS_TABS)[keyof typeof ALERTS_TABS];

export type ManageAlertParams = {
  /** False for a new alert. */
  manageAlert?: boolean;
  id?: AlertId;
  /** The type of the stored alert, unless given. */
  type?: AlertType;
  /** The user returns from a page of the sheet, so the edited values stay. */
  fromAlertPage?: boolean;
  showManageAllButton?: boolean;
  /** The tab of the search that the alert was made on. */
  routeName?: string;
  /** The report for the alert. If it has one already, that is opened. */
  reportName?: string;
};

export const showManageAlert = (params: ManageAlertParams) =>
  NavigationService.getOverlayManager()?.show({ id: Overlays.ManageAlert, params });

/** Opens the sheet of an alert that a notice tells of, whatever stands in front. */
function openNoticed(params: ManageAlertParams) {
  const open = () => openOver(() => showManageAlert({ manageAlert: true, ...params }));
  if (NavigationService.getCurrentRoute()?.name !== MAIN_ROUTES.NewsFilterEditor) {
    open();
    return;
  }
  // The page would lose the criteria of its own alert. The sheet that it goes back to can wait.
  closeOverlays();
  NavigationService.goBack();
  runOnNextFrame(open);
}

/** A notice that leads to the sheet of the alert that it tells of. */
export const showAlertNotice = (
  message: string,
  params: ManageAlertParams,
  more?: Partial<NotificationRequest>,
) =>
  NavigationService.getNotificationManager()?.show({
    message,
    bottom: BottomOffset.large,
    actions: [
      {
        title: t('alertsNews.manage'),
        onPress: () => openNoticed(params),
      },
    ],
    ...more,
  });

/**
 * Tells what a press from before the sign-in has done, which its user no longer expects. Several
 * such notices come one after another.
 */
export function showLateNotice(
  change: 'latePause' | 'lateResume' | 'lateDeletion',
  { Id, Name = '' }: Alert,
) {
  const offer: Partial<NotificationRequest> = { isOffer: true, hideTimeout: OFFER_TIME };
  if (change === 'lateDeletion') {
    offer.actions = [{ title: t('alertsNews.manage'), onPress: () => openOver(openAlerts) }];
  }
  showAlertNotice(t(`alerts.${change}`, { name: Name }), { id: Id }, offer);
}

export const openAlerts = (screen?: AlertsTabName) =>
  leaveForDashboard(() => NavigationService.navigate(MAIN_ROUTES.Alerts, { screen }));

type ManageRequest = {
  alertId?: AlertId | null;
  alertType: AlertType;
  onDismiss?: () => void;
  initialRoute: AlertsTabName;
};

/** Opens the sheet of an alert; if the alert no longer exists, the list of its kind. */
export function manageAlert({ alertId, alertType, onDismiss, initialRoute }: ManageRequest) {
  onDismiss?.();
  if (alertId) showManageAlert({ manageAlert: true, type: alertType, id: alertId });
  else openAlerts(initialRoute);
}
