import { useMutation } from '@tanstack/react-query';
import { useDispatch, useSelector } from 'react-redux';

import {
  getSavedUpstreamDocumentsItems,
  type SavedDocument,
  setOrderUpstreamDocuments,
  toggleBookmarkUpstreamDocuments,
} from '@/features/bookmarks/documents/slice';
import { getIdKey } from '@/features/bookmarks/records/itemChanges';
import { BOOKMARKS_TABS, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getMainDocument } from '@/records/reports/reportHelpers';
import { formatUpstreamDocumentsName } from '@/records/upstreamDocuments/sanitize';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { findSavedDocument } from '../../service';
import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';
import { openFound } from './openFound';

const TAB = BOOKMARKS_TABS.UPSTREAM_DOCUMENTS;

/** The tab of the saved upstream documents. */
export function BookmarkUpstreamDocuments() {
  const dispatch = useDispatch();
  const { mutateAsync: lookUp } = useMutation({
    mutationKey: [TAB],
    mutationFn: findSavedDocument,
  });

  const openDocument = (saved: SavedDocument) =>
    openFound(
      saved.wellIdentifier,
      () => lookUp(saved),
      (found) =>
        NavigationService.getOverlayManager()?.show({
          id: Overlays.DocumentViewer,
          params: {
            ...getMainDocument(found),
            title: saved.wellIdentifier,
            fileName: formatUpstreamDocumentsName(found),
            hideAlerts: true,
            commodity: '',
          },
        }),
    );

  return (
    <CommonBookmarkList
      getKey={getIdKey}
      items={useSelector(getSavedUpstreamDocumentsItems)}
      onChangeOrder={(documents) => dispatch(setOrderUpstreamDocuments(documents))}
      onDelete={({ id, wellIdentifier }) => {
        dispatch(toggleBookmarkUpstreamDocuments({ Id: id, WellIdentifier: wellIdentifier }));
        void trackDeleteBookmark(TAB);
      }}
      renderRow={(saved, row) => (
        <CommonBookmarkItem
          {...row}
          onPress={() => void openDocument(saved)}
          title={saved.wellIdentifier}
        />
      )}
      tab={TAB}
    />
  );
}
