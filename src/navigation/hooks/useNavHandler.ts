import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { getScreenIdentity } from '@/components/sheets/useNavigationHandlers';
import { eventBus, type NavStateChangeEvent } from '@/hub/eventBus';
import { getCurrentOfflineScreen } from '@/store/commonData/selectors';
import { OfflineScreenEnum, setCurrentOfflineScreen } from '@/store/commonData/slice';

function pickOfflineScreen({ nextRoute }: NavStateChangeEvent) {
  const identity = nextRoute ? getScreenIdentity(nextRoute) : '';
  if (identity.includes('priceProfile')) return OfflineScreenEnum.priceProfile;
  if (identity.includes('watchlist')) return OfflineScreenEnum.watchlist;
  return OfflineScreenEnum.all;
}

/** Moves the offline bar to the place that the current screen needs. */
export function useNavHandler() {
  const dispatch = useDispatch();
  const current = useSelector(getCurrentOfflineScreen);

  useEffect(
    () =>
      eventBus.subscribeNavStateChange((event) => {
        const screenName = pickOfflineScreen(event);
        if (screenName !== current) dispatch(setCurrentOfflineScreen({ screenName }));
      }),
    [current, dispatch],
  );
}
