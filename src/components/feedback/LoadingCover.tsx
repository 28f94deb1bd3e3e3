import { useState } from 'react';
import { type ActivityIndicatorProps, StyleSheet, View } from 'react-native';

import { useLasting } from '@/hooks/useLasting';
import { t } from '@/i18n/t';
import { useInSight } from '@/platform/drawing/useInSight';

import { Loader } from './Loader';
import { RetryLine } from './RetryLine';

/**
 * A page that never says that it has loaded is uncovered after this time, as far as it has come. Out
 * of sight it may stand still, so that time does not count.
 */
const LONGEST = 20_000;

type LoadingCoverProps = ActivityIndicatorProps & {
  /** Something that draws itself, such as a page, has not yet said that it is there. */
  isLoading: boolean;
  /** The app's own request runs. It always ends, so the loader stays until then. */
  isRequesting?: boolean;
  /** Loads the page anew. */
  onRetry: () => void;
};

/** A loader over something that draws itself, until that is there. It catches no touch. */
export function LoadingCover({ isLoading, isRequesting = false, ...cover }: LoadingCoverProps) {
  const [attempt, setAttempt] = useState(0);
  if (!isLoading && !isRequesting) return null;

  const retry = () => {
    setAttempt(attempt + 1);
    cover.onRetry();
  };
  return <Cover {...cover} key={attempt} isRequesting={isRequesting} onRetry={retry} />;
}

function Cover({ isRequesting, onRetry, ...loader }: Omit<LoadingCoverProps, 'isLoading'>) {
  const { ref, isInSight } = useInSight();
  const isSilent = useLasting(!isRequesting && isInSight, LONGEST);
  if (isSilent) return <RetryLine message={t('common.error.slowMessage')} onRetry={onRetry} />;
  return (
    <View ref={ref} style={styles.cover}>
      <Loader {...loader} style={styles.loader} />
    </View>
  );
}

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  loader: { flex: 1 },
});
