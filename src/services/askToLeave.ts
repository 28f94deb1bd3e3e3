import { type NavigationState, StackActions } from '@react-navigation/native';

import { Overlays } from '@/hub/names';
import { navigationRef, NavigationService } from '@/hub/NavigationService';
import { isUnsaved } from '@/hub/unsavedScreens';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

/**
 * Asks before a step back that the user may not have meant: it would take away what no layout of a
 * chart keeps, or close the app.
 */
export function askToLeave(
  onLeave: () => void,
  texts: 'leaveScreenDialog' | 'exitAppDialog' = 'leaveScreenDialog',
) {
  NavigationService.getOverlayManager()?.show({
    id: Overlays.PromptDialog,
    params: {
      title: t(`${texts}.title`),
      message: t(`${texts}.message`),
      actions: [
        {
          title: t('exitAppDialog.btnCancel'),
          testId: 'btn-cancel-exit-app',
          use: 'secondary',
          type: 'danger',
          containerStyle: { marginRight: 2 * metrics.gridStep },
        },
        {
          title: t(`${texts}.btnExit`),
          testId: 'btn-exit-app',
          type: 'danger',
          onPress: onLeave,
        },
      ],
    },
  });
}

/**
 * Opens something on the dashboard, which closes the screens above it, and those above the first of
 * `inner`, a stack on the dashboard. Asks first if the user would lose something there.
 */
export function leaveForDashboard(open: () => void, inner?: NavigationState) {
  // Tabs have an index too, but are not stacked.
  const stacks = [NavigationService.getState(), inner].flatMap((state) =>
    state?.type === 'stack' && state.index > 0 ? state : [],
  );
  const leave = () => {
    for (const { key } of stacks)
      navigationRef.current?.dispatch({ ...StackActions.popToTop(), target: key });
    open();
  };
  if (stacks.some(({ routes }) => routes.slice(1).some(isUnsaved))) askToLeave(leave);
  else leave();
}
