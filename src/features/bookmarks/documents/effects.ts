import { put, select, takeEvery } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { BOOKMARKS_TABS } from '@/hub/names';
import {
  trackBookmarkDocumentAnalytics,
  trackDeleteBookmarkAnalytics,
} from '@/services/usage/bookmarkEvents';

import { tellAdded, tellRemoved } from '../notices';
import { getIdKey } from '../records/itemChanges';
import { keepRecords } from '../records/keepRecords';
import { reportRefusals } from '../records/reportRefusals';
import {
  isSavedUpstreamDocuments,
  savedDocuments,
  setOrderUpstreamDocuments,
  toggleBookmarkUpstreamDocuments,
} from './slice';

const { change, saved } = savedDocuments.actions;

function* toggleDocument({ payload }: ReturnType<typeof toggleBookmarkUpstreamDocuments>) {
  const { Id: id, WellIdentifier: wellIdentifier, PublicationDate = [] } = payload.upstreamDocument;
  if (yield* select(isSavedUpstreamDocuments(id))) {
    void trackDeleteBookmarkAnalytics(AppConstants.UPSTREAM_DOCUMENT);
    yield* put(change({ kind: 'remove', key: getIdKey({ id }), about: null }));
  } else {
    void trackBookmarkDocumentAnalytics({ ...payload.upstreamDocument, PublicationDate });
    yield* put(change({ kind: 'add', item: { id, wellIdentifier }, about: null }));
  }
}

function* finishChange({ payload: { kind } }: ReturnType<typeof saved>) {
  if (kind === 'add') {
    yield* tellAdded('bookmarks.upstreamDocument.addToBookmark', BOOKMARKS_TABS.UPSTREAM_DOCUMENTS);
  } else if (kind === 'remove') {
    tellRemoved('bookmarks.upstreamDocument.removeBookmark');
  }
}

export function* savedDocumentsSaga() {
  yield* keepRecords(savedDocuments);
  yield* reportRefusals(savedDocuments);
  yield* takeEvery(toggleBookmarkUpstreamDocuments, toggleDocument);
  yield* takeEvery(setOrderUpstreamDocuments, function* ({ payload }) {
    yield* put(change({ kind: 'sort', keys: payload.map(getIdKey) }));
  });
  yield* takeEvery(saved, finishChange);
}
