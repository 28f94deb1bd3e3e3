import type { ReactNode } from 'react';
import { View } from 'react-native';
import { TapGestureHandler } from 'react-native-gesture-handler';

import { configService } from '@/config/configService';

import { useTapPattern } from '../useTapPattern';

type DebugGestureGateProps = {
  /** Called after the secret tap pattern; never in public builds. */
  onPatternMatch: () => void;
  children: ReactNode;
};

export function DebugGestureGate({ onPatternMatch, children }: DebugGestureGateProps) {
  const handleStateChange = useTapPattern(onPatternMatch);

  if (configService.envParams.getBuildType() === 'public') return children;

  return (
    <TapGestureHandler onHandlerStateChange={handleStateChange}>
      <View collapsable={false}>{children}</View>
    </TapGestureHandler>
  );
}
