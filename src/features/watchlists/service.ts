import { apiClient } from '@/services/http/apiClient';
import {
  getHeaders,
  getPreferencesUrl,
  getPublicPreferencesUrl,
  preferenceMembers,
  readPreferences,
  type UserPreferenceConfiguration,
} from '@/services/userPreferences';
import { list, orElse, readAnswer, record, required, text } from '@/utils/shape';

export const WatchListTabType = {
  /** Public lists of the service, which users cannot change. */
  TavrinWatchlist: 'tavrin',
  /** The user's own lists. */
  PrivateWatchlist: 'private',
} as const;
export type WatchListTabType = (typeof WatchListTabType)[keyof typeof WatchListTabType];

/** A list in the service's record: its name, and the codes of its symbols in order. */
export type ListManagementConfiguration = UserPreferenceConfiguration<string[]> & {
  configKey: { name: string };
};

type ListContent = { name: string; payload: readonly string[] };

const listShape = record<ListManagementConfiguration>({
  ...preferenceMembers,
  configKey: orElse(record<{ name: string }>({ name: orElse(text, '') }), { name: '' }),
  payload: list(text),
});

const createdShape = record<{ id: string }>({ id: required(text) });

const TYPE = 'listmanagement';

const toBody = ({ name, payload }: ListContent) => ({
  payload,
  configKey: { name },
  parentId: null,
});

export const watchlistsApi = {
  async getWatchlists(type: WatchListTabType): Promise<ListManagementConfiguration[]> {
    const isPublic = type === WatchListTabType.TavrinWatchlist;
    const { data } = await apiClient.get(
      isPublic ? getPublicPreferencesUrl(TYPE) : getPreferencesUrl(TYPE),
      { ...getHeaders(), params: { page: 1, pageSize: 200 } },
    );
    return readPreferences(listShape, data);
  },

  /** Returns the id of the new list. */
  async createWatchlist(list: ListContent): Promise<string> {
    const { data } = await apiClient.post(getPreferencesUrl(TYPE), toBody(list), getHeaders());
    return readAnswer(createdShape, data).id;
  },

  /** Replaces the whole content of the list. */
  async updateWatchlist({ id, ...list }: ListContent & { id: string }): Promise<void> {
    await apiClient.put(getPreferencesUrl(TYPE, id), toBody(list), getHeaders());
  },

  /** Takes all codes of the list, in their new order. */
  async updateWatchlistOrder({ id, name, payload }: ListContent & { id: string }): Promise<void> {
    const body = { configKey: { name }, payload };
    await apiClient.patch(getPreferencesUrl(TYPE, id), body, getHeaders());
  },

  async deleteWatchlist(id: string): Promise<void> {
    await apiClient.delete(getPreferencesUrl(TYPE, id), getHeaders());
  },
};
