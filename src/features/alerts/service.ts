import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

import { getNewsAlertCriteria } from './newsAlertCriteria';
import type {
  Alert,
  AlertDelivery,
  DeliveryMethods,
  NewsAlertInput,
  PriceAlertInput,
} from './types';

const getBase = () => `${configService.getEnv().Tavrin}/heards`;
const getUrl = (path = '') => `${getBase()}/v1/alert${path}`;

const deliveryNames: readonly [keyof DeliveryMethods, string][] = [
  ['pushNotification', 'PushNotification'],
  ['webNotification', 'WebNotification'],
  ['email', 'Email'],
];

const getDelivery = (input: AlertDelivery) => ({
  Frequency: input.frequency,
  IsEntitled: true,
  DeliveryMethods: deliveryNames
    .filter(([method]) => input.deliveryMethods[method])
    .map(([, name]) => name),
  UserPreferenceLanguage: input.userPreferenceLanguage,
  ScheduledTime: input.frequency === 'Daily' ? input.time : undefined,
});

const getNewsRequest = (input: NewsAlertInput) => ({
  ...getDelivery(input),
  Type: 'News',
  // The service reads a text here.
  IsCriteriaCheck: 'true',
  ShortTermNotification: { startDate: '', endDate: '' },
  KeyValues: getNewsAlertCriteria(input),
});

const getPriceRequest = (input: PriceAlertInput) => ({
  ...getDelivery(input),
  Type: 'Pricing',
  Values: input.items,
  KeyValues: input.languages.length > 0 ? [{ Key: 'language', Values: input.languages }] : [],
});

/** The user's standing orders to be told of what is published. */
export const alertsApi = {
  async getAlerts(): Promise<Alert[]> {
    return (await apiClient.get<Alert[]>(`${getBase()}/v2/alert`)).data;
  },

  /** Has the service set up what comes before the first alert. Alerts are read without it, too. */
  async subscribeToNewsletter(): Promise<void> {
    const config = { headers: { AuthType: '2.0' } };
    await apiClient.post(getUrl('/newsletter'), {}, config).catch(() => {});
  },

  async createAlert(input: NewsAlertInput | PriceAlertInput): Promise<Alert> {
    const { data } = await apiClient.post<Alert>(getUrl(), {
      Name: input.name,
      ...(input.type === 'prices' ? getPriceRequest(input) : getNewsRequest(input)),
    });
    return data;
  },

  /** The user's alerts with the same criteria. */
  async checkAlertExist(input: NewsAlertInput): Promise<Alert[]> {
    return (await apiClient.post<Alert[]>(getUrl('/exist'), getNewsRequest(input))).data;
  },

  async deleteAlert(id: Alert['Id']): Promise<void> {
    await apiClient.delete(getUrl(`/${encodeURIComponent(id)}`));
  },
};
