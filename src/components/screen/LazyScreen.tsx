import { type ParamListBase, type RouteProp, useIsFocused } from '@react-navigation/native';
import { type ComponentType, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';

import { Loader } from '../feedback/Loader';
import { SafeAreaViewHOC } from './SafeAreaViewHOC';

/** What the screen has saved at its last visit; empty at the first. */
export type SavedScreenParams = { isRestored?: boolean; [name: string]: unknown };

/** What the real screen gets beside its own inputs. */
export type LazyScreenInputs = {
  savedParams: SavedScreenParams;
  /** Saves a record for the next visit, in place of the last one. */
  onSaveParams: (params?: Record<string, unknown>) => void;
};

type LazyScreenProps = { route: RouteProp<ParamListBase>; [name: string]: unknown };

/** Draws the route's real screen only while the route is in front. */
function FocusedScreen(props: LazyScreenProps) {
  const isFocused = useIsFocused();
  const lastSaved = useRef<SavedScreenParams>({});
  const [savedParams, setSavedParams] = useState<SavedScreenParams>({});
  const { ScreenComponent } = (props.route.params ?? {}) as {
    ScreenComponent?: ComponentType<LazyScreenProps & LazyScreenInputs>;
  };

  // A screen saves while the user scrolls. The record is only needed at the next visit, so saving
  // redraws nothing.
  useEffect(() => {
    if (!isFocused) setSavedParams(lastSaved.current);
  }, [isFocused]);

  if (!isFocused || !ScreenComponent) return <Loader style={styles.fill} />;
  return (
    <ScreenComponent
      {...props}
      onSaveParams={(params) => {
        if (params) lastSaved.current = { ...params, isRestored: true };
      }}
      savedParams={savedParams}
    />
  );
}

export const LazyScreen = SafeAreaViewHOC(FocusedScreen);

const styles = StyleSheet.create({
  fill: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
