import { useRef } from 'react';

import { BookmarkIcon } from '@/components/buttons/BookmarkIcon';
import { reportsContextMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import {
  AttachmentButton,
  type AttachmentButtonHandle,
} from '@/features/article/attachments/components/AttachmentButton';
import {
  cardStyles,
  DocumentCard,
  DocumentCardFooter,
} from '@/features/documents/components/DocumentCard';
import type { DocumentViewerParams } from '@/features/documents/components/DocumentViewer';
import { useCardDownload } from '@/features/documents/useCardDownload';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useShare } from '@/hooks/useShare';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { LocalNavigation } from '@/hub/routes';
import { t, tIn } from '@/i18n/t';
import { toDatedFileName } from '@/records/documents/fileNames';
import {
  formatReportName,
  getCoverDay,
  getMainDocument,
  getReportTitle,
  isProfilesDataType,
} from '@/records/reports/reportHelpers';
import type { ReportRecord } from '@/records/reports/types';
import { shareReport } from '@/services/share/shareLink';
import { createReportUrl } from '@/services/share/webLinks';
import {
  trackDocumentDownload,
  trackReportViewAnalyticsUsage,
} from '@/services/usage/downloadEvents';
import { memo } from '@/utils/memo';

import { type ReportPlace, ReportsContextMenuOptions } from '../menus/ReportsContextMenuOptions';
import { useSavedReport } from '../useSavedReport';

export type ReportItemProps = Omit<ReportPlace, 'dataType'> & {
  item: ReportRecord;
  /** Called in place of opening the report. */
  onPress?: () => void;
  onLongPress?: () => void;
  showTags?: boolean;
  showFooter?: boolean;
  /**
   * The list: "reports", "archiveReports", "topicPage", "search", "alertFeed", "createAlert" ...
   */
  from?: string;
  /** `id` is the data type of the list, or the id of its page. */
  additionalInfo?: { id?: string };
  disabled?: boolean;
  isContextMenuVisible?: boolean;
  showCreateAlert?: boolean;
  /** In a workspace, called with the params for the document viewer. */
  onItemPress?: (params: DocumentViewerParams) => void;
  /** A widget's own stack, on which the archive opens. */
  localNavigation?: LocalNavigation;
};

const taggedTypes = ['ANALYTICS RESEARCH', 'MARKET REPORT'];
const publishedFormat = { prefixFormat: '', useTimezone: true, useUtsOffset: true };
const coverFormat = { postfixFormat: '' };
const offlineActions = reportsContextMenuActions.filter((name) => name !== 'addRemoveBookmark');

function getTags({ ReportType = '', ParsedTags, Geography, Commodity }: ReportRecord) {
  if (taggedTypes.includes(ReportType))
    return [tIn('reports.reportTypes', ReportType), ...(ParsedTags ?? [])];
  return ParsedTags ?? (Geography && Commodity ? [...Geography, ...Commodity] : []);
}

/** The card of a report, the same in all lists. */
export const ReportItem = memo(function ReportItem({
  item,
  onPress,
  onLongPress,
  showTags = true,
  showFooter = true,
  from = 'reports',
  additionalInfo,
  disabled,
  isContextMenuVisible = true,
  showCreateAlert,
  onItemPress,
  localNavigation,
  mainRoute,
  serviceLine,
  isFromAnalyticsResearch,
  isFromAllReports,
  isFromProfiles = false,
  isFromWorkspace = false,
}: ReportItemProps) {
  const { isOfflineMode } = useOfflineModeInfo();
  const attachments = useRef<AttachmentButtonHandle>(null);
  const publishedDate = useDateFormatByCulture(item.UpdatedDate, publishedFormat);
  const coverDate = useDateFormatByCulture(getCoverDay(item), coverFormat);
  const { isAlerted, handleAlertPress } = useHandleAlertPress({ type: 'reports', item });
  const dataType = additionalInfo?.id;
  const listKind = isProfilesDataType(dataType) ? 'profiles' : from;
  const { isSaved, isLoading, toggleSaved } = useSavedReport(item, listKind, additionalInfo);

  const title = getReportTitle(item);
  const reportTitle = item.ReportTitle || title;
  /** Tells the issues of a report apart; a report without a title of its own is named once. */
  const name = [...new Set([title, reportTitle])].join(', ');
  const files = item.PublicationGrouping ?? [];
  const fileIds = [...new Set(files.map(({ Id }) => Id))];
  const isInFeed = from === 'alertFeed';
  const subTitle = isFromProfiles ? title : reportTitle;
  const isPicker = from === 'createAlert';
  const behavior = isFromWorkspace ? 'right' : undefined;

  const tracked = { ...item, publishedDate: item.CoverDate };
  const { loading, download } = useCardDownload({
    files: isPicker ? [] : files,
    getFileName: () => toDatedFileName(title, getCoverDay(item)),
    tracked,
    onStart: (kind) => void trackDocumentDownload(tracked, kind || item.ParsedMimeType),
  });

  const share = useShare(() =>
    shareReport({
      name: formatReportName(item) || title,
      url: createReportUrl({ id: fileIds.length > 0 ? fileIds : item.Id }),
    }),
  );

  const open = () => {
    // Offline there is no choice: only the main file is stored.
    if (fileIds.length > 1 && !isOfflineMode) {
      attachments.current?.showMimeListPopup();
      return;
    }
    void trackReportViewAnalyticsUsage(AppConstants.REPORT_VIEW, item);
    if (isPicker) return;
    const params = {
      ...getMainDocument(item),
      title,
      commodity: dataType ?? '',
      packageShortCode: item.PackageShortCode,
      language: item.Language,
    };
    if (isFromWorkspace) onItemPress?.(params);
    else NavigationService.getOverlayManager()?.show({ id: Overlays.DocumentViewer, params });
  };

  const handleContextPress = () =>
    showContextMenu(
      ReportsContextMenuOptions,
      {
        item,
        header: title,
        reportSummary: item.Summary,
        reportType: item.ReportType,
        coverDate,
        publishedDate,
        actionItems: isOfflineMode ? offlineActions : reportsContextMenuActions,
        bookmarkedItem: isSaved,
        isAlerted,
        showCreateAlert,
        withCloseButton: isFromWorkspace,
        handleBookmark: toggleSaved,
        handleCreateAlert: handleAlertPress,
        onShare: share,
        onDownloadDocument: download,
        from,
        localNavigation,
        mainRoute,
        serviceLine,
        dataType,
        isFromAllReports: isFromAllReports ?? from === 'reports',
        isFromAnalyticsResearch,
        isFromProfiles,
        isFromWorkspace,
      },
      { behavior },
    );

  const renderDate = (label: string, date: string) =>
    !!date && <Text brandColor="lightGray" type="small">{`${label}: ${date}`}</Text>;

  return (
    <DocumentCard
      name={name}
      disabled={disabled}
      isPlaceholder={!item.Id}
      onContextPress={isContextMenuVisible && !isInFeed ? handleContextPress : undefined}
      onLongPress={onLongPress}
      onPress={onPress ?? open}
      subTitle={isInFeed ? undefined : subTitle}
      summary={item.Summary}
      tags={showTags ? getTags(item) : []}
      title={isFromProfiles ? reportTitle : title}
      titleHint={onPress && AppConstants.DOUBLE_TAP_TO_ACTIVATE}
    >
      {isInFeed && renderDate(t('reports.published'), publishedDate)}
      {isInFeed && renderDate(t('reports.cover'), coverDate)}
      {!isInFeed && showFooter && !!item.Id && (
        <DocumentCardFooter date={publishedDate}>
          <AttachmentButton
            ref={attachments}
            behavior={behavior}
            containerStyle={cardStyles.attachments}
            handleMimePress={download}
            loading={loading}
            mimeData={files}
            onDownloadDocument={download}
            reportName={item.ReportName}
            reportTitle={name}
          />
          {!isPicker && (
            <BookmarkIcon
              containerStyle={cardStyles.button}
              isActive={isSaved}
              isLoading={isLoading}
              onPress={toggleSaved}
              testId="report-item-bookmark-button"
              title={name}
            />
          )}
        </DocumentCardFooter>
      )}
    </DocumentCard>
  );
});
