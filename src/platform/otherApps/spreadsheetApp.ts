import { NativeModules, Platform } from 'react-native';

type ReportUtilModule = { isExcelAvailable(): Promise<boolean> };

/**
 * Whether an app on the device opens spreadsheets. An Android build that cannot ask says yes, and
 * finds out when it hands the file over.
 */
export async function isExcelAvailable(): Promise<boolean> {
  const { ReportUtil }: { ReportUtil?: ReportUtilModule } = NativeModules;
  if (Platform.OS !== 'android' || !ReportUtil) return true;
  return ReportUtil.isExcelAvailable().catch(() => true);
}
