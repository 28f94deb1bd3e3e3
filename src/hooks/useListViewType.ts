import { useCallback } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { isTablet } from '@/platform/device/device';
import { getStringValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';

import { useIsNarrowTablet } from './context/useIsNarrowTablet';
import { useOrientationContext } from './context/useOrientationContext';

export type ListViewType = 'list' | 'grid';

/** The app-wide list or grid choice of tablet lists, and the columns that follow from it. */
export function useListViewType(offersSwitch: boolean) {
  const dispatch = useDispatch();
  const { isPortrait } = useOrientationContext();
  const isNarrow = useIsNarrowTablet();

  const viewTypeSwitchEnabled = offersSwitch && isTablet;
  const unset = viewTypeSwitchEnabled ? 'grid' : 'list';
  const stored = useSelector(getStringValue(SettingsKeys.listViewType, unset));
  const viewType: ListViewType = viewTypeSwitchEnabled && stored === 'grid' ? 'grid' : 'list';

  const setViewType = useCallback(
    async (value: ListViewType) => {
      await new Promise(requestAnimationFrame);
      dispatch(setValue({ key: SettingsKeys.listViewType, value }));
    },
    [dispatch],
  );

  const gridColumns = isPortrait ? 2 : 3;
  return {
    viewTypeSwitchEnabled,
    numColumns: viewType === 'grid' && !isNarrow ? gridColumns : 1,
    viewType,
    setViewType,
  };
}
