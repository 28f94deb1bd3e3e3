import { useSelector } from 'react-redux';

import { AlertTabs } from '@/features/alertEditor/components/AlertTabs';
import { areOutageAlertsOn } from '@/features/alerts/outageAlertsFlag';
import { ALERT_FEED_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { getUserFlags } from '@/store/user/selectors';

import { AlertFeedScene } from './AlertFeedScene';

export function AlertFeedTabNavigator() {
  const { hasNews, hasReports, hasOutages } = useSelector(getUserFlags);
  const kinds = [
    [ALERT_FEED_TABS.All, 'ALL', true],
    [ALERT_FEED_TABS.Prices, 'PRICING', true],
    [ALERT_FEED_TABS.News, 'NEWS', hasNews],
    [ALERT_FEED_TABS.Reports, 'PUBLICATION', hasReports],
    [ALERT_FEED_TABS.Outages, 'WRD-OUTAGES-YIELDS', hasOutages && areOutageAlertsOn()],
  ] as const;

  const tabs = kinds
    .filter(([, , isShown]) => isShown)
    .map(([name, dataType]) => ({
      name,
      label: t(`alertFeed.tabLabels.${name}`),
      scene: <AlertFeedScene dataType={dataType} />,
    }));
  return <AlertTabs tabs={tabs} />;
}
