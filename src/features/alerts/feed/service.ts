import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';
import { number, orElse, readAnswer, record } from '@/utils/shape';

const getUrl = (path = '') =>
  `${configService.getEnv().TavrinBase}/realtime/notifications-history/alert-feeds${path}`;

const countShape = record<{ count: number }>({ count: orElse(number, 0) });

/** What the user's alerts have brought. */
export const alertFeedApi = {
  async getUnreadCount(): Promise<number> {
    const { data } = await apiClient.get(getUrl('/count'));
    return readAnswer(countShape, data).count;
  },
};
