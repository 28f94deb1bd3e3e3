import { apiClient } from '@/services/http/apiClient';
import { getHeaders, getPreferencesUrl, readPreferences } from '@/services/userPreferences';

import { type BookmarksPayload, type BookmarksRecord, bookmarksRecordShape } from './shapes';

const TYPE = 'bookmarks';

/** The records of the user's saved articles. */
export const bookmarksApi = {
  async getBookmarks(): Promise<BookmarksRecord[]> {
    const { data } = await apiClient.get(getPreferencesUrl(TYPE), getHeaders());
    return readPreferences(bookmarksRecordShape, data);
  },

  /** Creates an empty record for a user who has none. */
  async createBookmarks(): Promise<void> {
    const body = { configKey: {}, payload: { bookmarks: [] } };
    await apiClient.post(getPreferencesUrl(TYPE), body, getHeaders());
  },

  /** Replaces the whole content of the record. */
  async updateListBookmarks(id: string, payload: BookmarksPayload): Promise<void> {
    await apiClient.patch(getPreferencesUrl(TYPE, id), { payload }, getHeaders());
  },
};
