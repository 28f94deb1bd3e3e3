import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Screen, ScreenContainer } from 'react-native-screens';

type KeptViewProps = {
  isShown: boolean;
  /** Built when it is first shown. */
  children: ReactNode;
};

/**
 * One of several views that take turns in the same place, such as a list and its chart. It stays as
 * the reader has left it while another is shown, as the tabs of a navigator do.
 */
export function KeptView({ isShown, children }: KeptViewProps) {
  const [isBuilt, setIsBuilt] = useState(isShown);
  if (isShown && !isBuilt) setIsBuilt(true);
  if (!isBuilt) return null;
  return (
    <ScreenContainer
      // What is hidden still covers its place.
      pointerEvents={isShown ? 'box-none' : 'none'}
      style={StyleSheet.absoluteFill}
    >
      <Screen activityState={isShown ? 2 : 0} style={StyleSheet.absoluteFill}>
        {children}
      </Screen>
    </ScreenContainer>
  );
}
