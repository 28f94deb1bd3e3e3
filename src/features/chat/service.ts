import { apiClient } from '@/services/http/apiClient';
import { getHeaders, getPublicPreferencesUrl, readPreferences } from '@/services/userPreferences';
import { list, record, text } from '@/utils/shape';

/** What the chat can do for one content type. */
export type DisclaimerItem = { title: string; content: string[] };

type Key = { name?: string };
type Payload = { content: string[] };

const disclaimerShape = record<{ configKey?: Key; payload?: Payload }>({
  configKey: record<Key>({ name: text }),
  payload: record<Payload>({ content: list(text) }),
});

export const chatDisclaimerApi = {
  async getDisclaimerContent(): Promise<DisclaimerItem[]> {
    const { data } = await apiClient.get(
      `${getPublicPreferencesUrl('vaveZeDisclaimers')}?page=1&pageSize=100`,
      {
        headers: { ...getHeaders().headers, 'Cache-Control': 'no-cache', 'Accept-Language': 'EN' },
      },
    );
    return readPreferences(disclaimerShape, data).map(({ configKey, payload }) => ({
      title: configKey?.name ?? '',
      content: payload?.content ?? [],
    }));
  },
};
