import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

/** Most exports end before it, and would only make the dialog flash. */
const DELAY = 500;

/** Shows how far an export is, unless it ends soon. Closing the dialog calls `onStop`. */
export function showExportProgress(onStop: () => void) {
  const id = Overlays.PromptDialog;
  let share = 0;
  const write = () =>
    t('analyticsTemplate.export.loading', { percent: String(Math.floor(100 * share)) });

  const timer = setTimeout(
    () =>
      NavigationService.getOverlayManager()?.show({
        id,
        params: {
          message: write(),
          actions: [{ title: t('common.cancel'), testId: 'stop-export' }],
          onDismiss: onStop,
        },
      }),
    DELAY,
  );

  return {
    update(next: number) {
      share = next;
      NavigationService.getOverlayManager()?.updateParams(id, { message: write() });
    },
    end() {
      clearTimeout(timer);
      const overlays = NavigationService.getOverlayManager();
      if (overlays?.activeOverlays.at(-1)?.params?.onDismiss === onStop) overlays.hide();
    },
  };
}
