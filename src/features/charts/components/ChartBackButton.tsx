import { useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch } from 'react-redux';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { resetExportStates } from '@/features/charts/actions';
import { useAskedRemoval } from '@/hooks/useAskedRemoval';
import { useBackButton } from '@/hooks/useBackButton';
import { NavigationService } from '@/hub/NavigationService';
import { useIsUnsaved } from '@/hub/unsavedScreens';

type ChartBackButtonProps = {
  isOnGrid: boolean;
  /** Creates the action that clears the chart, if it does not do so itself. */
  reset?: () => UnknownAction;
};

/**
 * Returns from the grid to its chart, and from there to the previous screen. The device's back
 * button does the same. Before the user loses what they have put together, they are asked.
 */
export function ChartBackButton({ isOnGrid, reset }: ChartBackButtonProps) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();

  const navigation = useNavigation();
  const mustAsk = useIsUnsaved(useRoute());

  const clear = () => {
    if (reset) dispatch(reset());
    dispatch(resetExportStates());
  };
  useAskedRemoval(mustAsk, clear);

  // A swipe or a link takes the chart away without a press on this button.
  const onRemove = useEffectEvent(() => {
    if (!isOnGrid && !mustAsk) clear();
  });
  useEffect(() => navigation.addListener('beforeRemove', () => onRemove()), [navigation]);

  const leave = () => {
    if (NavigationService.canGoBack()) NavigationService.goBack();
  };
  useBackButton(leave, isFocused);

  return <HeaderBackButton canGoBack onPress={leave} />;
}
