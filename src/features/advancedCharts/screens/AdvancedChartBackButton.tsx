import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { resetCalculationData, resetExportStates } from '@/features/charts/actions';
import { NavigationService } from '@/hub/NavigationService';
import { subscribeBackButton } from '@/platform/device/backButton';

/** Leaves the chart, also from its grid; the device's back button does the same. */
export function AdvancedChartBackButton({ isOnGrid }: { isOnGrid: boolean }) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();

  const leave = () => {
    if (isOnGrid) NavigationService.goBack();
    dispatch(resetExportStates());
    dispatch(resetCalculationData());
    if (NavigationService.canGoBack()) NavigationService.goBack();
    return true;
  };

  const onBackButton = useEffectEvent(leave);
  useEffect(() => (isFocused ? subscribeBackButton(() => onBackButton()) : undefined), [isFocused]);

  return <HeaderBackButton canGoBack onPress={leave} />;
}
