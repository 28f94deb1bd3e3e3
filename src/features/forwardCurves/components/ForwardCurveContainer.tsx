import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import type { ChartingEvent } from '@/features/charts/chartingPageTypes';
import { useChartingEvents } from '@/features/charts/useChartingEvents';
import { useAppColors } from '@/hooks/useAppColors';

import { ForwardCurveWebView, type ForwardCurveWebViewProps } from './ForwardCurveWebView';

/** The chart of the curves, with support for its files and layouts. */
export function ForwardCurveContainer({ onEvent, ...chart }: ForwardCurveWebViewProps) {
  const { panel } = useAppColors();
  const handleCommon = useChartingEvents({ kind: 'curves', isFromForwardCurve: true });

  const handleEvent = (event: ChartingEvent) => {
    onEvent(event);
    void handleCommon(event);
  };

  return (
    <SafeAreaView
      edges={['bottom', 'left', 'right']}
      style={[styles.fill, { backgroundColor: panel }]}
    >
      <KeyboardAvoidingView iosOffset={0} style={styles.fill}>
        <ForwardCurveWebView {...chart} onEvent={handleEvent} />
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
