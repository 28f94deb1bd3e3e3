import { MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { leaveForDashboard } from '@/services/askToLeave';

function manage() {
  NavigationService.getNotificationManager()?.hide();
  leaveForDashboard(() => NavigationService.navigate(MENU_ROUTES.Calculations));
}

/** Shows a notice that calculations were saved, with a link to them. */
export const showSavedNotice = (count = 1) =>
  NavigationService.getNotificationManager()?.show({
    type: 'secondary',
    message: count > 1 ? t('calculation.calcsSaved', { count }) : t('calculation.calcSaved'),
    actions: [{ title: t('calculation.manage'), onPress: manage }],
  });
