/*
 * Reads pages of the alert feed and its unread count, and marks notifications as read. Both reads
 * pass the response body through a shape before returning it; the two writes return nothing.
 * Errors are not caught here, so callers must handle a failed request.
 */
import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { readAnswer } from '@/utils/shape';

import { countShape, feedPageShape } from './shapes';
import type { AlertFeedDataType, AlertFeedPage } from './types';

const PAGE_SIZE = 100;

const getUrl = (path = '') =>
  `${configService.getEnv().TavrinBase}/realtime/notifications-history/alert-feeds${path}`;

type FeedRequest = { page: number; filterDataType: AlertFeedDataType };

/** Requests for the notifications of the user's alerts. */
export const alertFeedApi = {
  async getAlertFeed({ page, filterDataType }: FeedRequest): Promise<AlertFeedPage> {
    // The list name doubles as the filter: 'NEWS' is sent as 'news', while 'ALL' becomes undefined
    // and names no kind.
    const filterOnDataType = filterDataType === 'ALL' ? undefined : filterDataType.toLowerCase();
    const params = { pageNo: page, pageSize: PAGE_SIZE, filterOnDataType };
    const { data } = await apiClient.get(getUrl(), { params });
    // The shape needs the requested page as its fallback for missing metadata.
    return readAnswer(feedPageShape(page), data);
  },

  async getUnreadCount(): Promise<number> {
    const { data } = await apiClient.get(getUrl('/count'));
    return readAnswer(countShape, data).count;
  },

  async markAsRead({ id }: { id: string }): Promise<void> {
    await apiClient.put(getUrl('/update'), { read: true }, { params: { notificationId: id } });
  },

  /** Marks every notification of the user. */
  async batchMarkAsRead(): Promise<void> {
    await apiClient.put(getUrl(), { notificationIds: [], readFlag: true, updateAll: true });
  },
};
