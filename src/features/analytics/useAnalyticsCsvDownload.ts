import { isCancel } from 'axios';
import { useStore } from 'react-redux';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { downloadCSVFile } from '@/services/share/downloadCSVFile';
import { getSignInMark } from '@/store/signInMark';
import { BottomOffset } from '@/theme/metrics';

import { setMenuAction } from './actions';
import { toCsvFile } from './export/toCsvFile';
import { type AnalyticsRoot, getTemplateState } from './selectors';
import { getId } from './slice';
import { AnalyticMenuAction } from './templateConstants';
import type { Template } from './types';

const showExported = () =>
  NavigationService.getNotificationManager()?.show({
    message: t('common.dataExported'),
    bottom: BottomOffset.medium,
  });

export function useAnalyticsCsvDownload() {
  const store = useStore<AnalyticsRoot>();

  /**
   * Saves the values of the template, and ends the command of the header. Returns whether there was
   * a file.
   */
  const onDownloadAnalyticsCsv = async ({ sector, dataType }: Template) => {
    const template = { sector, dataType };
    const entry = getTemplateState(store.getState(), getId(template));
    if (!entry) return false;
    store.dispatch(setMenuAction({ ...template, isMenuAction: AnalyticMenuAction.initial }));
    const file = await getSignInMark()
      .guard(() => toCsvFile({ ...entry, ...template }))
      .catch((error) => {
        // The sign-in may end while a long file is written.
        if (!isCancel(error)) throw error;
      });
    if (!file) return false;
    void downloadCSVFile(
      file.text,
      { fileName: file.fileName, fileExtension: 'csv' },
      showExported,
    );
    return true;
  };

  return { onDownloadAnalyticsCsv };
}
