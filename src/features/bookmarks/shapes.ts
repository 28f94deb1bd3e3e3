import { preferenceMembers, type UserPreferenceConfiguration } from '@/services/userPreferences';
import {
  anything,
  dictionary,
  either,
  list,
  nullable,
  optional,
  orElse,
  record,
  required,
  text,
  textOrNumber,
} from '@/utils/shape';

import type { BookmarkFolder, BookmarkItem, StoredEntry } from './folders';

export type BookmarksPayload = { bookmarks?: StoredEntry[] };
export type BookmarksRecord = UserPreferenceConfiguration<BookmarksPayload>;

// The record is written as a whole, so null members and unknown entries have to stay.
const item = record<BookmarkItem>({
  name: nullable(text),
  url: nullable(text),
  details: nullable(
    record<NonNullable<BookmarkItem['details']>>({ articleId: nullable(textOrNumber) }),
  ),
});

const folder = record<BookmarkFolder>({
  category: required(
    record<BookmarkFolder['category']>({ name: required(text), items: list(item) }),
  ),
});

export const bookmarksRecordShape = record<BookmarksRecord>({
  ...preferenceMembers,
  payload: orElse(
    record<BookmarksPayload>({ bookmarks: optional(list(either(folder, dictionary(anything)))) }),
    {},
  ),
});
