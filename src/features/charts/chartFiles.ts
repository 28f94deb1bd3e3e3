import { AppConstants } from '@/constants/appConstants';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { downloadCSVFile } from '@/services/share/downloadCSVFile';
import { exportAsImage } from '@/services/share/shareFiles';
import { trackDownloadAnalyticsUsage } from '@/services/usage/downloadEvents';
import { BottomOffset } from '@/theme/metrics';
import { isRecord, record, text } from '@/utils/shape';

const showExported = () =>
  NavigationService.getNotificationManager()?.show({
    message: t('common.chartExported'),
    bottom: BottomOffset.medium,
  });

export const saveChartData = (csv: string) =>
  downloadCSVFile(csv, { fileName: 'chart-data', fileExtension: 'csv' }, showExported);

export const saveChartState = (state: unknown) =>
  downloadCSVFile(
    JSON.stringify(state),
    { fileName: 'chart-export', fileExtension: 'txt' },
    showExported,
  );

export const saveChartPicture = (dataUrl: string) =>
  exportAsImage(`Tavrin_Export_Chart_${Date.now()}`, dataUrl, 'jpeg', 'base64');

const symbolShape = record<{ name?: string; description?: string }>({
  name: text,
  description: text,
});

const dig = (value: unknown, ...path: string[]) =>
  path.reduce((inner, name) => (isRecord(inner) ? inner[name] : undefined), value);

/** `widget` is the data that a page sends with its rows. */
export function trackChartDownload(widget: unknown, location: string) {
  const details = dig(widget, '_options', 'datafeed', '_lastSymbolDetails');
  const symbol = symbolShape.read(
    dig(Array.isArray(details) ? details[0] : details, 'lastReponseData'),
  );
  void trackDownloadAnalyticsUsage(AppConstants.FILE_DOWNLOAD, {
    symbol: symbol?.name,
    description: symbol?.description,
    location,
  });
}
