import { apiClient } from '@/services/http/apiClient';
import {
  getHeaders,
  getPreferencesUrl,
  type UserPreferenceConfiguration,
} from '@/services/userPreferences';

import type { BookmarkFolder } from './folders';

export type BookmarksPayload = { bookmarks?: BookmarkFolder[] };
export type BookmarksRecord = UserPreferenceConfiguration<BookmarksPayload>;

const TYPE = 'bookmarks';

/** The records of the user's saved articles. */
export const bookmarksApi = {
  async getBookmarks(): Promise<BookmarksRecord[]> {
    const { data } = await apiClient.get<{ results?: BookmarksRecord[] }>(
      getPreferencesUrl(TYPE),
      getHeaders(),
    );
    return data.results ?? [];
  },

  /** Gives a user who has no record an empty one. */
  async createBookmarks(): Promise<void> {
    const body = { configKey: {}, payload: { bookmarks: [] } };
    await apiClient.post(getPreferencesUrl(TYPE), body, getHeaders());
  },

  /** Takes the place of all that the record held. */
  async updateListBookmarks(id: string, payload: BookmarksPayload): Promise<void> {
    await apiClient.patch(getPreferencesUrl(TYPE, id), { payload }, getHeaders());
  },
};
