import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { BottomOffset } from '@/theme/metrics';
import { debounce } from '@/utils/debounce';

/** Says that a filter needs at least one value; a burst of calls gives one notice. */
export const showFilterClearedWarning = debounce(() => {
  NavigationService.getNotificationManager()?.show({
    message: t('filtersCommon.warningNoSelection'),
    bottom: BottomOffset.medium,
  });
}, 100);
