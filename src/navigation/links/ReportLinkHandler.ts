import { ReportMimeType } from '@/constants/contentEnums';
import { getValuesFavoriteReports } from '@/features/bookmarks/reports/favorites/selectors';
import { getStore } from '@/hub/appStore';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { newsApi } from '@/records/articles/service';
import { reportDocumentApi } from '@/records/documents/service';
import { formatReportName, getMainDocument } from '@/records/reports/reportHelpers';
import {
  formatUpstreamDocumentsName,
  sanitizeUpstreamDocumentsData,
} from '@/records/upstreamDocuments/sanitize';
import { checkAccess } from '@/services/menu/access';
import { getUserFlags, isOfflineMode } from '@/store/user/selectors';

import { type LinkHandler, MissingContent, type OpenFound } from './LinkHandler';
import { closeFront } from './overDashboard';
import { readDocumentId } from './safeIds';

export class ReportLinkHandler implements LinkHandler {
  /** Readers of upstream documents, which have the same links, may have no right to reports. */
  get page() {
    const { hasUpstreamDocumentsAccess } = getUserFlags(getStore().getState());
    return hasUpstreamDocumentsAccess ? undefined : ([MAIN_ROUTES.ReportArchives] as const);
  }

  private readonly reportId: string | null;

  constructor(text: string) {
    this.reportId = readDocumentId(text);
  }

  private async findReport() {
    if (!this.reportId) return undefined;
    const [report] = (await reportDocumentApi.getReportPreview(this.reportId)).Items;
    return report;
  }

  /** Upstream documents are shared with the same links, but have a search of their own. */
  private async findUpstreamDocument() {
    if (!this.reportId) return undefined;
    const filters = { query: `id: "${this.reportId}"` };
    const { Value } = (await newsApi.getUpstreamDocuments({ page: 1, filters })).Result;
    return sanitizeUpstreamDocumentsData(Value).Items.find(({ Id }) => Id === this.reportId);
  }

  /** The saved report whose copy can be read offline. */
  private getKept() {
    const state = getStore().getState();
    const isMeant = (id?: string) => id !== undefined && id === this.reportId;
    return isOfflineMode(state)
      ? getValuesFavoriteReports(state).find(
          (report) => isMeant(report.Id) || isMeant(getMainDocument(report).id),
        )
      : undefined;
  }

  handle = async (open: OpenFound) => {
    const kept = this.getKept();
    const report = kept ?? (await this.findReport());
    if (!report) {
      await this.openUpstreamDocument(open);
      return;
    }
    if (!this.page && !checkAccess(MAIN_ROUTES.ReportArchives)) return;
    // A report is shared with a link for each of its files.
    const file = report.PublicationGrouping?.find(({ Id }) => Id === this.reportId);
    open(report.ReportName ?? '', () => {
      closeFront();
      NavigationService.getOverlayManager()?.show({
        id: Overlays.DocumentViewer,
        mode: 'reset',
        params: {
          title: report.ReportName,
          id: file?.Id ?? report.Id,
          mimeType: file?.MimeType || report.ParsedMimeType || ReportMimeType.PDF,
          fileName: file && formatReportName(report),
          ...(kept && getMainDocument(kept)),
          packageShortCode: report.PackageShortCode,
          language: report.Language,
        },
      });
    });
  };

  private async openUpstreamDocument(open: OpenFound) {
    const document = await this.findUpstreamDocument();
    if (!document) throw new MissingContent();
    const title = document.WellIdentifier ?? '';
    open(title, () => {
      closeFront();
      NavigationService.getOverlayManager()?.show({
        id: Overlays.DocumentViewer,
        mode: 'reset',
        params: {
          ...getMainDocument(document),
          title,
          fileName: formatUpstreamDocumentsName(document),
          hideAlerts: true,
        },
      });
    });
  }

  handleInAppPreview = async () => {
    const itemData = await this.findReport();
    if (!itemData) throw new MissingContent();
    NavigationService.getPushNotificationManager()?.show({ itemType: 'reports', itemData });
  };
}
