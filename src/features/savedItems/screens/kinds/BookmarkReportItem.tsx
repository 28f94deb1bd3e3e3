import { useMutation } from '@tanstack/react-query';
import { useRef } from 'react';
import { useSelector } from 'react-redux';

import { bookmarksContextMenuActions } from '@/components/menus/contextMenuActions';
import { showContextMenu } from '@/components/menus/showContextMenu';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import { BookmarksContextMenuOptions } from '@/features/bookmarks/menus/BookmarksContextMenuOptions';
import type { ReportNameEntry } from '@/features/bookmarks/reports/slice';
import { getReportId } from '@/features/reports/selectors';
import { useShare } from '@/hooks/useShare';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace } from '@/hub/place';
import { toDatedFileName } from '@/records/documents/fileNames';
import { formatReportName, getCoverDay, getMainDocument } from '@/records/reports/reportHelpers';
import { withoutRepeats } from '@/records/reports/sanitize';
import type { ReportRecord } from '@/records/reports/types';
import { shareReport } from '@/services/share/shareLink';
import { createReportUrl } from '@/services/share/webLinks';
import { getPreferences } from '@/store/user/getPreferences';
import { formatDateByCulture } from '@/utils/dates';

import { getBookmarkReportDetails } from '../../service';
import { CommonBookmarkItem } from './CommonBookmarkItem';
import type { RowProps } from './CommonBookmarkList';
import { openFound } from './openFound';

const showIssue = (issue: ReportRecord) =>
  NavigationService.getOverlayManager()?.show({
    id: Overlays.DocumentViewer,
    params: {
      ...getMainDocument(issue),
      title: issue.ReportName,
      fileName: toDatedFileName(issue.ReportName ?? '', getCoverDay(issue)),
      commodity: '',
      packageShortCode: issue.PackageShortCode,
      language: issue.Language,
    },
  });

type BookmarkReportItemProps = RowProps & { report: ReportNameEntry; folder: string };

/** A saved report. Its latest issue is looked up when needed. */
export function BookmarkReportItem({ report, folder, ...row }: BookmarkReportItemProps) {
  const { name, packageShortCode, language } = report;
  const preferences = useSelector(getPreferences);
  const listedId = useSelector(getReportId(report));
  const latest = useRef<ReportRecord>(undefined);
  const { isAlerted, handleAlertPress } = useHandleAlertPress({
    type: 'reports',
    item: { Language: language, PackageShortCode: packageShortCode, ReportName: name },
  });
  const { mutateAsync: lookUp } = useMutation({
    mutationKey: [row.tab],
    mutationFn: () => getBookmarkReportDetails(name, folder),
    onSuccess(issue) {
      latest.current = issue ?? latest.current;
    },
  });

  const share = useShare(() => {
    const issue = latest.current ?? {};
    const files = withoutRepeats(issue.PublicationGrouping?.map(({ Id }) => Id));
    const url = createReportUrl({ id: files.length > 0 ? files : (issue.Id ?? listedId) });
    return shareReport({ name: formatReportName(issue) || name, url });
  });

  const open = () => void openFound(name, lookUp, showIssue);

  const showMenu = () =>
    showContextMenu(BookmarksContextMenuOptions, {
      from: row.tab,
      header: name,
      subHeader: formatDateByCulture(getCoverDay(latest.current ?? {}), preferences, {
        postfixFormat: '',
      }),
      // A report without an issue can still be removed, but there is no link to share.
      actionItems: bookmarksContextMenuActions.reports.filter(
        (action) => action !== 'share' || latest.current || listedId,
      ),
      isAlerted,
      onViewDetails: open,
      handleCreateAlert: handleAlertPress,
      onShare: share,
      onDelete: row.onDelete,
    });

  const openMenu = async () => {
    const place = getPlace();
    if (!latest.current) await lookUp().catch(() => {});
    if (place.isInFront()) showMenu();
  };

  if (report.isClosed) return <CommonBookmarkItem {...row} testId="report-name" title={name} />;
  return (
    <CommonBookmarkItem
      {...row}
      onMenuPress={() => void openMenu()}
      onPress={open}
      testId="report-name"
      title={name}
    />
  );
}
