import { useQuery } from '@tanstack/react-query';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Error as ErrorView } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { ScrollTags } from '@/components/text/ScrollTags';
import { Text } from '@/components/text/Text';
import { ReportMimeType } from '@/constants/contentEnums';
import { getFavoriteReportByUniqueId } from '@/features/bookmarks/reports/favorites/selectors';
import {
  deleteFavoriteReport,
  fetchFavoriteReports,
} from '@/features/bookmarks/reports/favorites/slice';
import { getBookmarkedReportByUniqueId } from '@/features/bookmarks/reports/selectors';
import { removeBookmarkReport } from '@/features/bookmarks/reports/slice';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useShare } from '@/hooks/useShare';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { reportDocumentApi } from '@/records/documents/service';
import { formatReportName, getCoverDay } from '@/records/reports/reportHelpers';
import type { ReportRecord } from '@/records/reports/types';
import { MissingRecordError } from '@/services/http/callEnd';
import { shareReport } from '@/services/share/shareLink';
import { createReportUrl } from '@/services/share/webLinks';
import { metrics } from '@/theme/metrics';

import { getManageRow, type PreviewProps } from './previewActions';
import { inUserZone, PreviewCard } from './PreviewCard';

async function loadReport(id: string): Promise<ReportRecord> {
  const [report] = (await reportDocumentApi.getReportPreview(id)).Items;
  if (!report) throw new MissingRecordError('The report does not exist');
  return report;
}

function ReportFacts({ report }: { report: ReportRecord }) {
  const { ReportName, ParsedTags, Geography, Commodity } = report;
  const published = useDateFormatByCulture(report.UpdatedDate, inUserZone);
  const cover = useDateFormatByCulture(getCoverDay(report), { postfixFormat: '' });
  const tags = ParsedTags ?? (Geography && Commodity ? [...Geography, ...Commodity] : []);

  return (
    <View style={styles.facts}>
      {!!ReportName && (
        <Text numberOfLines={2} testId="report-item-title" type="header">
          {ReportName}
        </Text>
      )}
      {tags.length > 0 && <ScrollTags tags={tags} />}
      {!!published && (
        <Text brandColor="fadeText">{`${t('reports.published')}: ${published}`}</Text>
      )}
      {!!cover && <Text brandColor="fadeText">{`${t('reports.cover')}: ${cover}`}</Text>}
    </View>
  );
}

export function ReportPreview({ id, ...preview }: PreviewProps & { id: string }) {
  const dispatch = useDispatch();
  const query = useQuery({
    queryKey: ['reportPreview', id],
    queryFn: () => loadReport(id),
  });
  const report = query.data;
  const codes = { packageShortCode: report?.PackageShortCode, language: report?.Language };
  const isSaved = useSelector(getBookmarkedReportByUniqueId(codes)) !== undefined;
  const download = useSelector(getFavoriteReportByUniqueId(codes));
  const share = useShare(() =>
    shareReport({ name: report ? formatReportName(report) : '', url: createReportUrl({ id }) }),
  );

  const open = () => {
    preview.onDismiss?.();
    const mimeType = report?.ParsedMimeType || ReportMimeType.PDF;
    NavigationService.getOverlayManager()?.show({
      id: Overlays.DocumentViewer,
      params: { title: report?.ReportName, id, mimeType, ...codes },
    });
  };

  const toggleSaved = () => {
    if (!report) return;
    if (isSaved) dispatch(removeBookmarkReport(report, 'My Reports'));
    dispatch((isSaved ? deleteFavoriteReport : fetchFavoriteReports)(report, 'alertFeed', {}));
  };

  return (
    <PreviewCard
      isAlertFeed={preview.isAlertFeed}
      linkItems={[
        { translate: 'reportCardPreview.view', icon: 'eye', callback: open },
        {
          translate: `contextMenuOptions.reports.${isSaved ? 'remove' : 'add'}Bookmark`,
          icon: isSaved ? 'bookmark2' : 'bookmark',
          isActive: isSaved,
          isLoading: download?.isLoading,
          callback: toggleSaved,
        },
        getManageRow('reportCardPreview.manage', 'reports', preview),
      ]}
      onShare={share}
    >
      {report && <ReportFacts report={report} />}
      {query.isPending && <Loader style={styles.loader} />}
      {!report && query.isError && (
        <ErrorView showNetworkError error={query.error} onRetry={() => void query.refetch()} />
      )}
    </PreviewCard>
  );
}

const styles = StyleSheet.create({
  facts: { gap: metrics.gridStep, marginBottom: 2 * metrics.gridStep },
  loader: { height: 16 * metrics.gridStep },
});
