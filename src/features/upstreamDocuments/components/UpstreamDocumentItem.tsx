import { useDispatch, useSelector } from 'react-redux';

import { BookmarkIcon } from '@/components/buttons/BookmarkIcon';
import { upstreamDocumentsContextMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { AttachmentButton } from '@/features/article/attachments/components/AttachmentButton';
import {
  isSavedUpstreamDocuments,
  toggleBookmarkUpstreamDocuments,
} from '@/features/bookmarks/documents/slice';
import {
  cardStyles,
  DocumentCard,
  DocumentCardFooter,
} from '@/features/documents/components/DocumentCard';
import { UpstreamDocumentsContextMenuOptions } from '@/features/documents/menus/UpstreamDocumentsContextMenuOptions';
import { useCardDownload } from '@/features/documents/useCardDownload';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useShare } from '@/hooks/useShare';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { textFileFormats } from '@/records/documents/fileFormats';
import { formatUpstreamDocumentsName } from '@/records/upstreamDocuments/sanitize';
import type { UpstreamDocumentRecord } from '@/records/upstreamDocuments/types';
import { shareReport } from '@/services/share/shareLink';
import { createReportUrl } from '@/services/share/webLinks';
import { trackUpstreamDocumentAnalytics } from '@/services/usage/bookmarkEvents';
import { memo } from '@/utils/memo';

const dateFormat = { prefixFormat: '', useTimezone: true, useUtsOffset: true };
const offlineActions = upstreamDocumentsContextMenuActions.filter(
  (name) => name !== 'addRemoveBookmark',
);

/** One upstream document in a list. */
export const UpstreamDocumentItem = memo(function UpstreamDocumentItem({
  item,
}: {
  item: UpstreamDocumentRecord;
}) {
  const { Id, WellIdentifier: title = '', UpdatedDate, ParsedMimeType: mimeType } = item;
  const dispatch = useDispatch();
  const { isOfflineMode } = useOfflineModeInfo();
  const date = useDateFormatByCulture(UpdatedDate, dateFormat);
  const savedEntry = useSelector(isSavedUpstreamDocuments(Id));

  const getFileName = () => formatUpstreamDocumentsName(item);
  const { loading, download } = useCardDownload({
    files: item.PublicationGrouping,
    getFileName,
    tracked: { Id, ReportName: title, publishedDate: UpdatedDate },
    onStart: () => void trackUpstreamDocumentAnalytics(item, 'download'),
  });

  const share = useShare(() =>
    shareReport({
      name: [getFileName(), mimeType].filter(Boolean).join('.'),
      url: createReportUrl({ id: Id }),
    }),
  );

  const toggleSaved = () => void dispatch(toggleBookmarkUpstreamDocuments(item));

  const open = () => {
    NavigationService.getOverlayManager()?.show({
      id: Overlays.DocumentViewer,
      params: { title, fileName: getFileName(), id: Id, mimeType, commodity: '', hideAlerts: true },
    });
    void trackUpstreamDocumentAnalytics(item, 'view');
  };

  const handleContextPress = () =>
    showContextMenu(UpstreamDocumentsContextMenuOptions, {
      item,
      header: title,
      publishedDate: date,
      documentType: item.DocumentType,
      actionItems: isOfflineMode ? offlineActions : upstreamDocumentsContextMenuActions,
      bookmarkedItem: savedEntry,
      handleBookmark: toggleSaved,
      onShare: share,
      onDownloadDocument: download,
    });

  return (
    <DocumentCard
      isPlaceholder={!Id}
      name={title}
      onContextPress={handleContextPress}
      onPress={mimeType && !textFileFormats.includes(mimeType) ? open : undefined}
      subTitle={title}
      tags={item.ParsedTags}
      title={title}
    >
      {!!Id && (
        <DocumentCardFooter date={date}>
          <AttachmentButton
            containerStyle={cardStyles.attachments}
            handleMimePress={download}
            loading={loading}
            mimeData={item.PublicationGrouping}
            onDownloadDocument={download}
            reportTitle={title}
          />
          <BookmarkIcon
            containerStyle={cardStyles.button}
            isActive={savedEntry !== undefined}
            onPress={toggleSaved}
            testId="report-item-bookmark-button"
            title={title}
          />
        </DocumentCardFooter>
      )}
    </DocumentCard>
  );
});
