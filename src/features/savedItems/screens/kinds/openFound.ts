import { fetchViewFail } from '@/components/feedback/fetchViewFail';
import { tellNotAvailable } from '@/features/bookmarks/notices';
import { getStore } from '@/hub/appStore';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom } from '@/hub/place';
import { t } from '@/i18n/t';

/** Opens a saved item whose content has to be looked up first. */
export async function openFound<Found>(
  name: string,
  lookUp: () => Promise<Found | undefined>,
  open: (found: Found) => void,
) {
  const place = getPlace();
  try {
    const found = await lookUp();
    if (found) openFrom(place, name, () => open(found));
    else tellNotAvailable();
  } catch (error) {
    if (place.isInFront()) {
      getStore().dispatch(fetchViewFail(error));
    } else if (!place.hasEnded()) {
      // That could open a dialog, which would cover what the user does by now.
      const message = t('common.error.communicationMessage');
      NavigationService.getNotificationManager()?.show({ title: name, message });
    }
  }
}
