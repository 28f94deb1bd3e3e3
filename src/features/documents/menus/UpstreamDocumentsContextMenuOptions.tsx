import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, pickMenuRows } from '@/components/menus/menuRows';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import type { DocumentFile } from '@/records/documents/types';

import { DocumentMenuHeader } from './DocumentMenuHeader';
import { createDocumentMenuRows } from './documentMenuRows';
import { createDownloadRows, type OnDownloadDocument } from './downloadRows';

export type UpstreamDocumentsContextMenuOptionsProps = MenuOptionsProps & {
  item: {
    PublicationGrouping?: readonly DocumentFile[] | null;
    /** The document's name. */
    WellIdentifier?: string;
  };
  header?: string;
  /** The date as it is shown. */
  publishedDate?: string;
  documentType?: string;
  /** The saved item of this document, when there is one. */
  bookmarkedItem?: object | null;
  withCloseButton?: boolean;
  onDownloadDocument: OnDownloadDocument;
  handleBookmark?: () => void;
  onShare?: () => void;
};

/** The menu of an upstream document's card. */
export function UpstreamDocumentsContextMenuOptions({
  item,
  actionItems,
  header,
  publishedDate,
  documentType = '',
  bookmarkedItem,
  withCloseButton = false,
  onDownloadDocument,
  handleBookmark,
  onShare,
  onDismiss,
  ...body
}: UpstreamDocumentsContextMenuOptionsProps) {
  const { isOfflineMode } = useOfflineModeInfo();

  const closeFirst = createCloseFirst(onDismiss);
  const downloadRows = createDownloadRows({
    files: isOfflineMode ? [] : item.PublicationGrouping,
    getName: () => item.WellIdentifier ?? '',
    download: (...file) => closeFirst(() => onDownloadDocument(...file))(),
  });

  const rows = createDocumentMenuRows({
    isBookmarked: Boolean(bookmarkedItem),
    onBookmark: handleBookmark,
    onShare,
    closeFirst,
  });

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => (
        <DocumentMenuHeader
          dates={[{ label: 'contextMenuOptions.reports.published', value: publishedDate }]}
          onClose={withCloseButton ? onDismiss : undefined}
          tag={documentType}
          title={header}
        />
      )}
      isEllipsEnd
      linkItems={[...downloadRows, ...pickMenuRows(actionItems, rows)]}
    />
  );
}
