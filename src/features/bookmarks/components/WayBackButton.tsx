import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { NavigationService } from '@/hub/NavigationService';
import { subscribeBackButton } from '@/platform/device/backButton';

import type { WayBack } from '../favorites';

/**
 * Leads back to the saved items if the page was opened from there. So does the device's back
 * button.
 */
export function WayBackButton({ route, path }: WayBack) {
  const isFocused = useIsFocused();
  const goBack = () => {
    resetHeaderAnimation();
    if (!route) {
      NavigationService.goBack();
      return;
    }
    NavigationService.popToTop();
    NavigationService.navigate(route, { screen: path });
  };

  const handleHardwareBack = useEffectEvent(goBack);
  useEffect(() => {
    if (!isFocused || !route) return undefined;
    return subscribeBackButton(() => {
      handleHardwareBack();
      return true;
    });
  }, [isFocused, route]);

  return <HeaderBackButton canGoBack onPress={goBack} />;
}
