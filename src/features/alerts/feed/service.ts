import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

const getUrl = (path = '') =>
  `${configService.getEnv().TavrinBase}/realtime/notifications-history/alert-feeds${path}`;

/** What the user's alerts have brought. */
export const alertFeedApi = {
  async getUnreadCount(): Promise<number> {
    const { data } = await apiClient.get<{ count?: number }>(getUrl('/count'));
    return data.count ?? 0;
  },
};
