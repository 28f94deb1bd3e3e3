import type { AxiosRequestConfig } from 'axios';

import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import {
  boolean,
  lazy,
  list,
  number,
  optional,
  readAnswer,
  record,
  required,
  type Shape,
  text,
  textOrNumber,
} from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

import { getRequestParams, getRequestParamsForNewsAlertCheck } from './requests';
import type { Alert, AlertId, AlertInput, AlertKeyValue } from './types';

const getUrl = (path = '', version = 'v1') =>
  `${configService.getEnv().Tavrin}/heards/${version}/alert${path}`;
const pathOf = (id: AlertId) => `/${toSegment(String(id))}`;

const criterionShape: Shape<AlertKeyValue> = record<AlertKeyValue>({
  Key: required(text),
  Values: optional(list(text)),
  KeyValues: optional(list(lazy(() => criterionShape))),
});

const alertShape = record<Alert>({
  Id: required(textOrNumber),
  Name: text,
  Type: number,
  SubType: text,
  Frequency: number,
  DeliveryMethods: list(text),
  Values: optional(list(text)),
  KeyValues: optional(list(criterionShape)),
  Criterias: optional(list(list(criterionShape))),
  ScheduledDateTime: text,
  ScheduledTime: text,
  IsDisabled: boolean,
  isPublic: boolean,
});

/** Requests for the user's alerts. */
export const alertsApi = {
  async getAlerts(config?: AxiosRequestConfig): Promise<Alert[]> {
    const { data } = await apiClient.get(getUrl('', 'v2'), config);
    return readAnswer(list(alertShape), data);
  },

  /**
   * Sets up the user's alerts at the service, which is needed once before the first alert. Reading
   * alerts works without it.
   */
  async subscribeToNewsletter(): Promise<void> {
    const config = { headers: { AuthType: '2.0' }, isRepeatable: true };
    await apiClient.post(getUrl('/newsletter'), {}, config).catch(() => {});
  },

  async createAlert(input: AlertInput): Promise<Alert> {
    const { data } = await apiClient.post(getUrl(), getRequestParams(input));
    return readAnswer(alertShape, data);
  },

  /** The changed alert, if the service answers with it. */
  async updateAlert(id: AlertId, input: AlertInput): Promise<Alert | undefined> {
    const url = getUrl(pathOf(id), input.type === 'digests' ? 'v2' : 'v1');
    const { data } = await apiClient.put(url, getRequestParams(input));
    return data ? readAnswer(alertShape, data) : undefined;
  },

  /** The user's alerts with the same criteria. */
  async checkAlertExist(input: AlertInput, config?: AxiosRequestConfig): Promise<Alert[]> {
    const body = getRequestParamsForNewsAlertCheck(input);
    const url = getUrl('/exist');
    const { data } = await apiClient.post(url, body, { ...config, isRepeatable: true });
    return readAnswer(list(alertShape), data);
  },

  /** The changed alert, if the service answers with it. */
  async patchAlertData(id: AlertId, changes: Partial<Alert>): Promise<Alert | undefined> {
    const { data } = await apiClient.patch(getUrl(pathOf(id)), changes);
    return data ? readAnswer(alertShape, data) : undefined;
  },

  async deleteAlert(id: AlertId): Promise<void> {
    await apiClient.delete(getUrl(pathOf(id)));
  },
};
