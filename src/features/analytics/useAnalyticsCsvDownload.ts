import { CanceledError } from 'axios';
import { useStore } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { downloadCSVFile } from '@/services/share/downloadCSVFile';
import { getSignInMark } from '@/store/signInMark';
import { isOfflineMode, type UserRoot } from '@/store/user/selectors';
import { BottomOffset } from '@/theme/metrics';
import { formatCount } from '@/utils/formatCount';

import { exportFail, setMenuAction } from './actions';
import { type ExportedPart, loadExported } from './export/loadExported';
import { showExportProgress } from './export/showExportProgress';
import { toCsvFile } from './export/toCsvFile';
import type { OpenTemplate } from './loads';
import { type AnalyticsRoot, getTemplateState } from './selectors';
import { getId } from './slice';
import { AnalyticMenuAction } from './templateConstants';
import type { Template } from './types';

/** The file with all values, read in full first. The user can stop that. */
async function makeFile(template: OpenTemplate) {
  let isStopped = false;
  const progress = showExportProgress(() => {
    isStopped = true;
  });
  try {
    const exported = await loadExported(template, (share) => {
      if (isStopped) throw new CanceledError(AppConstants.ERROR_CANCEL_LOAD);
      progress.update(share);
    });
    const file = await toCsvFile(exported.template);
    if (isStopped) throw new CanceledError(AppConstants.ERROR_CANCEL_LOAD);
    return file && { ...file, part: exported.part };
  } finally {
    progress.end();
  }
}

const LONG_NOTICE_TIME = 8000;

const nameOf = (fileName: string, part?: ExportedPart) =>
  part ? `${fileName}-${part.written}-of-${part.total}-values` : fileName;

export function useAnalyticsCsvDownload() {
  const store = useStore<AnalyticsRoot & UserRoot>();

  const showExported = (part?: ExportedPart) =>
    NavigationService.getNotificationManager()?.show({
      message: part
        ? t('analyticsTemplate.export.cut', {
            written: formatCount(part.written),
            total: formatCount(part.total),
          })
        : t('common.dataExported'),
      bottom: BottomOffset.medium,
      hideTimeout: part && LONG_NOTICE_TIME,
    });

  /**
   * Saves the values of the template, and ends the command of the header. Returns whether there was
   * a file.
   */
  const onDownloadAnalyticsCsv = async ({ sector, dataType }: Template) => {
    const template = { sector, dataType };
    const entry = getTemplateState(store.getState(), getId(template));
    if (!entry) return false;
    store.dispatch(setMenuAction({ ...template, isMenuAction: AnalyticMenuAction.initial }));
    try {
      // The sign-in may end while a long file is made.
      const file = await getSignInMark().guard(() => makeFile({ ...entry, ...template }));
      if (!file) return false;
      void downloadCSVFile(
        file.text,
        { fileName: nameOf(file.fileName, file.part), fileExtension: 'csv' },
        () => showExported(file.part),
      );
      return true;
    } catch (error) {
      // The app says nothing of what it refuses by itself in offline mode, but this was asked for.
      if (isOfflineMode(store.getState())) {
        NavigationService.getNotificationManager()?.show({
          message: t('common.error.noContentAvailableOffline'),
          bottom: BottomOffset.medium,
        });
      } else {
        store.dispatch(exportFail({ ...template, error }));
      }
      return false;
    }
  };

  return { onDownloadAnalyticsCsv };
}
