import { StyleSheet, View } from 'react-native';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { PanelView } from '@/components/rows/PanelView';
import { useAppColors } from '@/hooks/useAppColors';

import { PaneCloseButton } from './PaneCloseButton';

type AwaitedPaneViewProps = {
  onClose: () => void;
  /** Why the article could not be loaded. */
  error?: unknown;
  onRetry?: () => void;
};

/** Stands in for the article of a heard until it is there. */
export function AwaitedPaneView({ onClose, error, onRetry }: AwaitedPaneViewProps) {
  const colors = useAppColors();
  return (
    <PanelView animateZoomPress={false} style={[styles.pane, { borderColor: colors.fadeLine }]}>
      <View style={styles.top}>
        <PaneCloseButton onPress={onClose} />
      </View>
      {onRetry ? (
        <Error isRecord error={error} onRetry={onRetry} showNetworkError testId="heard-error" />
      ) : (
        <Loader style={styles.loader} />
      )}
    </PanelView>
  );
}

const styles = StyleSheet.create({
  pane: { flex: 1, borderWidth: 1 },
  top: { alignItems: 'flex-end' },
  loader: { flex: 1 },
});
