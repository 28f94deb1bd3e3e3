import { configService } from '@/config/configService';
import { apiClient } from '@/services/http/apiClient';

import type { BookmarkFolder } from './folders';

/** What a user keeps at the service in one record. */
export type UserPreferenceConfiguration<Payload> = {
  id: string;
  parentId?: string | null;
  type: string;
  /** Tells the records of one type apart. */
  configKey: Record<string, unknown>;
  payload: Payload;
  createdAtUtc: string;
  updatedAtUtc: string;
};

export type BookmarksPayload = { bookmarks?: BookmarkFolder[] };
export type BookmarksRecord = UserPreferenceConfiguration<BookmarksPayload>;

const getUrl = (id?: string) => {
  const url = `${configService.getEnv().TavrinMenu}/user-preferences/v1/configurations/bookmarks`;
  return id === undefined ? url : `${url}/${encodeURIComponent(id)}`;
};
const getConfig = () => ({ headers: { appkey: configService.getEnv().menuAppKey } });

/** The records of the user's saved articles. */
export const bookmarksApi = {
  async getBookmarks(): Promise<BookmarksRecord[]> {
    const { data } = await apiClient.get<{ results?: BookmarksRecord[] }>(getUrl(), getConfig());
    return data.results ?? [];
  },

  /** Gives a user who has no record an empty one. */
  async createBookmarks(): Promise<void> {
    await apiClient.post(getUrl(), { configKey: {}, payload: { bookmarks: [] } }, getConfig());
  },

  /** Takes the place of all that the record held. */
  async updateListBookmarks(id: string, payload: BookmarksPayload): Promise<void> {
    await apiClient.patch(getUrl(id), { payload }, getConfig());
  },
};
