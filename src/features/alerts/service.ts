import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

import { getNewsAlertCriteria } from './newsAlertCriteria';
import type { Alert, DeliveryMethods, NewsAlertInput } from './types';

const getUrl = (path = '') => `${configService.getEnv().Tavrin}/heards/v1/alert${path}`;

const deliveryNames: readonly [keyof DeliveryMethods, string][] = [
  ['pushNotification', 'PushNotification'],
  ['webNotification', 'WebNotification'],
  ['email', 'Email'],
];

const getRequest = (input: NewsAlertInput) => ({
  Frequency: input.frequency,
  IsEntitled: true,
  DeliveryMethods: deliveryNames
    .filter(([method]) => input.deliveryMethods[method])
    .map(([, name]) => name),
  UserPreferenceLanguage: input.userPreferenceLanguage,
  Type: 'News',
  // The service reads a text here.
  IsCriteriaCheck: 'true',
  ShortTermNotification: { startDate: '', endDate: '' },
  KeyValues: getNewsAlertCriteria(input),
  ScheduledTime: input.frequency === 'Daily' ? input.time : undefined,
});

/** The user's standing orders to be told of what is published. */
export const alertsApi = {
  async createAlert(input: NewsAlertInput): Promise<Alert> {
    const { data } = await apiClient.post<Alert>(getUrl(), {
      Name: input.name,
      ...getRequest(input),
    });
    return data;
  },

  /** The user's alerts with the same criteria. */
  async checkAlertExist(input: NewsAlertInput): Promise<Alert[]> {
    return (await apiClient.post<Alert[]>(getUrl('/exist'), getRequest(input))).data;
  },

  async deleteAlert(id: Alert['Id']): Promise<void> {
    await apiClient.delete(getUrl(`/${encodeURIComponent(id)}`));
  },
};
