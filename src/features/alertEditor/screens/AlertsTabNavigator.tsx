import { useDispatch, useSelector } from 'react-redux';

import { Error } from '@/components/feedback/Error';
import type { AlertsTabName } from '@/features/alerts/manageAlert';
import { areOutageAlertsOn } from '@/features/alerts/outageAlertsFlag';
import { getAlertsError } from '@/features/alerts/selectors';
import { fetchAlerts } from '@/features/alerts/slice';
import { useInFront } from '@/hooks/useInFront';
import type { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

import { AlertTabs } from '../components/AlertTabs';
import { AlertList, type AlertListKind } from './AlertList';

type AlertsParams = {
  /** `initialRoute` is the tab to start with, `screen` the one to open now. */
  initialRoute?: string;
  screen?: AlertsTabName;
  /** The screen was opened from the main menu. */
  isMenuAlert?: boolean;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Alerts]: AlertsParams | undefined;
  }
}

/** All alerts of the user. */
export function AlertsTabNavigator({ route }: ScreenProps<typeof MAIN_ROUTES.Alerts>) {
  const { initialRoute, screen, isMenuAlert = false } = route.params ?? {};
  const dispatch = useDispatch();
  const error = useSelector(getAlertsError);
  const { hasNews, hasReports, hasOutages } = useSelector(getUserFlags);

  useInFront((isReturn) => dispatch(fetchAlerts({ silent: isReturn })));

  if (error) return <Error error={error} onRetry={() => dispatch(fetchAlerts())} />;

  const kinds: [kind: AlertListKind, isShown: boolean][] = [
    ['all', true],
    ['prices', true],
    ['news', hasNews],
    ['reports', hasReports],
    ['digests', true],
    ['outages', hasOutages && areOutageAlertsOn()],
  ];
  const tabs = kinds
    .filter(([, isShown]) => isShown)
    .map(([kind]) => ({
      name: `alerts/${kind}`,
      label: t(`alerts.tabLabels.alerts/${kind}`),
      scene: <AlertList isMenuAlert={isMenuAlert} kind={kind} />,
    }));
  return <AlertTabs initialRoute={screen ?? initialRoute} tabs={tabs} />;
}
