import { type ActivityIndicatorProps, StyleSheet } from 'react-native';

import { useLasting } from '@/hooks/useLasting';

import { Loader } from './Loader';

/** A page that never says that it has loaded is uncovered after this time, as far as it has come. */
const LONGEST = 20_000;

/** A loader over something that draws itself, until that is there. It catches no touch. */
export function LoadingCover({
  isLoading,
  ...loader
}: ActivityIndicatorProps & { isLoading: boolean }) {
  const isGivenUp = useLasting(isLoading, LONGEST);
  return isLoading && !isGivenUp ? <Loader {...loader} style={styles.cover} /> : null;
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
