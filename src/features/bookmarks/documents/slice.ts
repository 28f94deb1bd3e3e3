import { createAction } from '@reduxjs/toolkit';

import { AppConstants } from '@/constants/appConstants';
import type { UpstreamDocument } from '@/services/usage/bookmarkEvents';
import { orElse, record, required, text } from '@/utils/shape';

import { createRecordKind, type KindRoot } from '../records/createRecordKind';
import { createItemChanges, getIdKey } from '../records/itemChanges';

export type SavedDocument = { id: string; wellIdentifier: string };

export const savedDocuments = createRecordKind({
  name: 'upstreamDocuments',
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-upstream-documents',
    editMode: 'bookmarks/upstream-documents-edit-mode',
  },
  ...createItemChanges<SavedDocument, null>({
    type: 'upstreamDocumentsBookmarks',
    folder: AppConstants.UPSTREAM_DOCUMENTS_BOOKMARK_FOLDER_NAME,
    item: record<SavedDocument>({ id: required(text), wellIdentifier: orElse(text, '') }),
    getKey: getIdKey,
  }),
});

export const { fetch: fetchBookmarkedUpstreamDocuments } = savedDocuments.actions;
export const toggleBookmarkUpstreamDocuments = createAction(
  'bookmarks/toggle-upstream-documents',
  (upstreamDocument: Partial<UpstreamDocument> & { Id: string }) => ({
    payload: { upstreamDocument },
  }),
);
export const setOrderUpstreamDocuments = createAction<SavedDocument[]>(
  'bookmark/set-upstream-documents-order',
);

export const isSavedUpstreamDocuments = (id: string) => (state: KindRoot<'upstreamDocuments'>) =>
  savedDocuments.selectors.getItems(state).find((item) => getIdKey(item) === getIdKey({ id }));

export const getSavedUpstreamDocumentsItems = savedDocuments.selectors.getItems;
