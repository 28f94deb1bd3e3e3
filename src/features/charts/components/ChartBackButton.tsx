import { useIsFocused } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { resetExportStates } from '@/features/charts/actions';
import { NavigationService } from '@/hub/NavigationService';
import { subscribeBackButton } from '@/platform/device/backButton';

type ChartBackButtonProps = {
  isOnGrid: boolean;
  /** Creates the action that clears the chart. */
  reset: () => UnknownAction;
};

/**
 * Returns from the grid to its chart, and from there to the previous screen. The device's back
 * button does the same.
 */
export function ChartBackButton({ isOnGrid, reset }: ChartBackButtonProps) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();

  const leave = () => {
    if (!isOnGrid) {
      dispatch(reset());
      dispatch(resetExportStates());
    }
    if (NavigationService.canGoBack()) NavigationService.goBack();
    return true;
  };

  const onBackButton = useEffectEvent(leave);
  useEffect(() => (isFocused ? subscribeBackButton(() => onBackButton()) : undefined), [isFocused]);

  return <HeaderBackButton canGoBack onPress={leave} />;
}
