import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { getDelivery, getLanguages } from './alertRecord';
import type { Alert, AlertFrequency, DeliveryMethods } from './types';

/** The options of a new alert, or of one that is being changed. */
export type AlertOptions = DeliveryMethods & {
  /** The error text of the label. */
  error: string;
  activeTab: AlertFrequency;
  /** When a daily alert is sent. */
  time: string;
  isDisableAlert: boolean;
  /** Empty as long as the alert has the default ones. */
  languages: string[];
};

export const AlertOptionsType = {
  Error: 'error',
  ActiveTab: 'activeTab',
  PushNotification: 'pushNotification',
  WebNotification: 'webNotification',
  Email: 'email',
  Time: 'time',
  IsDisableAlert: 'isDisableAlert',
  Languages: 'languages',
} as const satisfies Record<string, keyof AlertOptions>;

export const defaultOptions: AlertOptions = {
  error: '',
  activeTab: 'Instant',
  pushNotification: true,
  webNotification: false,
  email: false,
  time: '',
  isDisableAlert: false,
  languages: [],
};

const DEFAULT_HOUR = 17;
const IN_UTC = 'YYYY-MM-DDTHH:mm:ss[Z]';

/** Five in the afternoon of today, in the device's time zone or at the given minutes from UTC. */
export function getDefaultTime(utcOffset = dayjs().utcOffset()): string {
  const day = dayjs.utc().add(utcOffset, 'minute').startOf('day');
  return day.add(DEFAULT_HOUR * 60 - utcOffset, 'minute').format(IN_UTC);
}

export const getOptionsOf = (alert: Alert): Partial<AlertOptions> => ({
  error: '',
  activeTab: alert.Frequency === 1 ? 'Daily' : 'Instant',
  ...getDelivery(alert),
  languages: [...getLanguages(alert)],
  isDisableAlert: alert.IsDisabled ?? false,
  // The service sends a time in UTC without saying so.
  ...(alert.ScheduledDateTime && {
    time: dayjs.utc(readDate(alert.ScheduledDateTime, { inUTC: true })).format(IN_UTC),
  }),
});

export const hasDelivery = ({ pushNotification, webNotification, email }: DeliveryMethods) =>
  pushNotification || webNotification || email;
