import { useDispatch, useSelector } from 'react-redux';

import { OverlayItemRow } from '@/components/rows/OverlayItemRow';
import { SettingsSwitchItem } from '@/components/rows/SettingsSwitchItem';
import { configService } from '@/config/configService';
import { hasDelivery } from '@/features/alerts/alertOptions';
import { getAlertOptions } from '@/features/alerts/selectors';
import { setAlertOption } from '@/features/alerts/slice';
import type { DeliveryMethods } from '@/features/alerts/types';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { BottomOffset } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';

import { sheetStyles } from './sheetStyles';

const titles = {
  pushNotification: 'alertsNews.push',
  webNotification: 'alertsNews.desktop',
  email: 'alertsNews.email',
} as const;

const tell = (message: string) =>
  NavigationService.getNotificationManager()?.show({ message, bottom: BottomOffset.medium });

type FactProps = { name: string; title: string; value?: string; hasRule?: boolean };

function Fact({ name, title, value, hasRule = true }: FactProps) {
  return (
    <OverlayItemRow
      disabled
      accessibilityLabel={value ? `${title} ${value}` : title}
      accessibilityRole="header"
      leftText={title}
      rightText={value}
      style={[sheetStyles.row, !hasRule && sheetStyles.withoutRule]}
      testId={`${name}-header`}
    />
  );
}

/** The rows that choose how the alert reaches the user. */
export function AlertDeliveryRows({ isLocked }: { isLocked: boolean }) {
  const dispatch = useDispatch();
  const options = useSelector(getAlertOptions);
  const title = t('alertsNews.delivery');

  if (isLocked) {
    const method = (['email', 'pushNotification'] as const).find((one) => options[one]);
    return <Fact name="delivery" title={title} value={method && t(titles[method])} />;
  }

  const toggle = (method: keyof DeliveryMethods) => {
    if (method !== 'email' && options.activeTab === 'Daily') {
      tell(t('alerts.emailDelivery'));
      return;
    }
    dispatch(setAlertOption(method, !options[method]));
    if (!hasDelivery({ ...options, [method]: !options[method] })) tell(t('alertsNews.emptyToggle'));
  };

  const hasDesktop = configService.featureFlags.getValue('fflag_tavrin_mobile_web_notifications');
  const methods = (['pushNotification', 'webNotification', 'email'] as const).filter(
    (method) => method !== 'webNotification' || hasDesktop,
  );
  return (
    <>
      <Fact hasRule={false} name="delivery" title={title} />
      {methods.map((method) => (
        <SettingsSwitchItem
          key={method}
          containerStyle={sheetStyles.switch}
          selected={options[method]}
          onToggle={() => toggle(method)}
          label={t(titles[method])}
        />
      ))}
    </>
  );
}

/** When a digest is sent, which cannot be changed here. */
export function AlertFrequencyRows() {
  const { activeTab, time } = useSelector(getAlertOptions);
  const { utcOffset } = useSelector(getPreferences);
  const clock = dayjs.utc(time).add(utcOffset * 60, 'minute');

  return (
    <>
      <Fact
        name="frequency"
        title={t('alertsNews.frequency')}
        value={t(`alertsNews.${activeTab}`)}
      />
      {activeTab === 'Daily' && (
        <Fact name="time" title={t('alertsNews.time')} value={clock.format('HH:mm')} />
      )}
    </>
  );
}
