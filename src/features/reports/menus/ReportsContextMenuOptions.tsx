import { ContextMenuScreenCompView } from '@/components/menus/ContextMenuScreenCompView';
import type { MenuOptionsProps } from '@/components/menus/contextMenuTypes';
import { createCloseFirst, type MenuRows, pickMenuRows } from '@/components/menus/menuRows';
import { DocumentMenuHeader } from '@/features/documents/menus/DocumentMenuHeader';
import { createDocumentMenuRows } from '@/features/documents/menus/documentMenuRows';
import {
  createDownloadRows,
  type OnDownloadDocument,
} from '@/features/documents/menus/downloadRows';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { MAIN_ROUTES, WS_NAV } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { LocalNavigation } from '@/hub/routes';
import { tIn } from '@/i18n/t';
import type { ReportRecord } from '@/records/reports/types';

/** The place of a report's card, which the archives also use. */
export type ReportPlace = {
  mainRoute?: string;
  serviceLine?: string;
  isFromAllReports?: boolean;
  isFromAnalyticsResearch?: boolean;
  dataType?: string;
  isFromProfiles?: boolean;
  isFromWorkspace?: boolean;
};

export type ReportsContextMenuOptionsProps = MenuOptionsProps &
  ReportPlace & {
    item: ReportRecord;
    /** The report's name. */
    header?: string;
    reportSummary?: string;
    /** "MARKET REPORT" and the like. */
    reportType?: string;
    /** Dates as they are shown. */
    coverDate?: string;
    publishedDate?: string;
    bookmarkedItem?: boolean;
    isAlerted?: boolean;
    showCreateAlert?: boolean;
    withCloseButton?: boolean;
    handleBookmark?: () => void;
    handleCreateAlert?: () => void;
    onShare?: () => void;
    onDownloadDocument?: OnDownloadDocument;
    /** "archiveReports" on the archives screen. */
    from?: string;
    localNavigation?: LocalNavigation;
  };

/** The menu of a report's card. */
export function ReportsContextMenuOptions({
  actionItems,
  onDismiss,
  item,
  header,
  reportSummary,
  reportType = '',
  coverDate,
  publishedDate,
  bookmarkedItem = false,
  isAlerted = false,
  showCreateAlert = true,
  withCloseButton = false,
  handleBookmark,
  handleCreateAlert,
  onShare,
  onDownloadDocument,
  from,
  localNavigation,
  mainRoute = '',
  serviceLine,
  isFromAllReports,
  isFromAnalyticsResearch = false,
  dataType = '',
  isFromProfiles = false,
  isFromWorkspace = false,
  ...body
}: ReportsContextMenuOptionsProps) {
  const { isOfflineMode } = useOfflineModeInfo();

  const openArchives = () => {
    const route = isFromWorkspace ? WS_NAV.ReportsArchive : MAIN_ROUTES.ReportArchives;
    (localNavigation ?? NavigationService).navigate(route, {
      item,
      mainRoute,
      serviceLine,
      isFromAllReports,
      isFromAnalyticsResearch,
      dataType,
      isFromWorkspace,
      isFromProfiles,
      reportType,
    });
  };

  const closeFirst = createCloseFirst(onDismiss);
  const downloadRows = isOfflineMode
    ? []
    : createDownloadRows({
        files: item.PublicationGrouping,
        getName: () => item.ReportName ?? '',
        download: (...file) => closeFirst(() => onDownloadDocument?.(...file))(),
      });

  const rows: MenuRows = {
    ...createDocumentMenuRows({
      isBookmarked: bookmarkedItem,
      onBookmark: handleBookmark,
      onShare,
      closeFirst,
    }),
    viewArchives:
      from === 'archiveReports'
        ? undefined
        : {
            translate: 'contextMenuOptions.reports.viewArchives',
            icon: 'view_archives',
            callback: () => {
              resetHeaderAnimation();
              closeFirst(openArchives)();
            },
          },
    addRemoveAlert:
      isOfflineMode || !showCreateAlert
        ? undefined
        : {
            translate: isAlerted
              ? 'contextMenuOptions.reports.removeAlert'
              : 'contextMenuOptions.reports.createAlert',
            icon: isAlerted ? 'alert2' : 'alert',
            callback: closeFirst(handleCreateAlert),
          },
  };

  return (
    <ContextMenuScreenCompView
      {...body}
      contentRender={() => (
        <DocumentMenuHeader
          dates={[
            { label: 'contextMenuOptions.reports.cover', value: coverDate },
            { label: 'contextMenuOptions.reports.published', value: publishedDate },
          ]}
          onClose={withCloseButton ? onDismiss : undefined}
          summary={reportSummary}
          tag={tIn('reports.reportTypes', reportType)}
          title={header}
        />
      )}
      isEllipsEnd
      linkItems={[...downloadRows, ...pickMenuRows(actionItems, rows)]}
    />
  );
}
