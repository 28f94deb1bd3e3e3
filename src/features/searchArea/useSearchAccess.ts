import { useDispatch, useSelector } from 'react-redux';

import { getKeyTypeByTabName, KeyType } from '@/features/search/keyTypes';
import type { SearchTab } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { tellLocked } from '@/services/menu/access';
import { getFeatureLevelItems } from '@/store/menu/selectors';
import { fetchFeatureLevelEntitlement } from '@/store/menu/slice';

import { useOfferedTabs } from './useOfferedTabs';

/**
 * Returns a function that tells whether the user has the tab of a saved search. A user who has not is
 * told so, as another tab would open in its place.
 */
export function useSearchAccess() {
  const dispatch = useDispatch();
  const offeredTabs = useOfferedTabs();
  const isProfilesRightKnown = useSelector(getFeatureLevelItems).length > 0;

  return (tab: SearchTab): boolean => {
    const key = getKeyTypeByTabName(tab);
    if (offeredTabs.includes(key)) return true;
    if (key === KeyType.Profiles && !isProfilesRightKnown) {
      dispatch(fetchFeatureLevelEntitlement());
      const message = t('common.error.communicationMessage');
      NavigationService.getNotificationManager()?.show({ message });
    } else {
      tellLocked();
    }
    return false;
  };
}
