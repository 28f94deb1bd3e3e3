import { AppConstants } from '@/constants/appConstants';
import { t } from '@/i18n/t';

/** The name of the list with the reports of that type, or with all of them. */
export function getReportsTitle(reportType?: string): string {
  const { marketReports, researchReports } = AppConstants.REPORT_TYPE;
  if (reportType === marketReports) return t('reports.marketReports.title');
  return t(reportType === researchReports ? 'reports.analyticsReports.title' : 'reports.title');
}
