import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import {
  list,
  number,
  optional,
  readAnswer,
  record,
  required,
  text,
  textOrNumber,
} from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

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

const alertShape = record<Alert>({
  Id: required(textOrNumber),
  Name: text,
  Type: number,
  Values: optional(list(text)),
  Criterias: optional(list(list(record<{ Values?: string[] }>({ Values: optional(list(text)) })))),
});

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
    const { data } = await apiClient.get(`${getBase()}/v2/alert`);
    return readAnswer(list(alertShape), data);
  },

  /** Has the service set up what comes before the first alert. Alerts are read without it, too. */
  async subscribeToNewsletter(): Promise<void> {
    const config = { headers: { AuthType: '2.0' } };
    await apiClient.post(getUrl('/newsletter'), {}, config).catch(() => {});
  },

  async createAlert(input: NewsAlertInput | PriceAlertInput): Promise<Alert> {
    const { data } = await apiClient.post(getUrl(), {
      Name: input.name,
      ...(input.type === 'prices' ? getPriceRequest(input) : getNewsRequest(input)),
    });
    return readAnswer(alertShape, data);
  },

  /** The user's alerts with the same criteria. */
  async checkAlertExist(input: NewsAlertInput): Promise<Alert[]> {
    const { data } = await apiClient.post(getUrl('/exist'), getNewsRequest(input));
    return readAnswer(list(alertShape), data);
  },

  async deleteAlert(id: Alert['Id']): Promise<void> {
    await apiClient.delete(getUrl(`/${toSegment(String(id))}`));
  },
};
