import { fetchViewFail } from '@/components/feedback/fetchViewFail';
import { tellNotAvailable } from '@/features/bookmarks/notices';
import { getStore } from '@/hub/appStore';
import { getPlace, openFrom } from '@/hub/place';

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
    // It may lead to a dialog, which would cover what the user does by now.
    if (place.isInFront()) getStore().dispatch(fetchViewFail(error));
  }
}
