import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { type Edge, SafeAreaView } from 'react-native-safe-area-context';

import { Loader } from '@/components/feedback/Loader';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useAppColors } from '@/hooks/useAppColors';

import { useChartEvents } from '../useChartEvents';
import { AdvancedChartWebView, type AdvancedChartWebViewProps } from './AdvancedChartWebView';

export type AdvancedChartContainerProps = AdvancedChartWebViewProps & {
  /** Called whenever its screen gains or loses the focus. */
  onFocused?: (isFocused: boolean) => void;
  /** Shows only a loader, while the host is still loading. */
  isLoading?: boolean;
  /** False where the host itself keeps clear of the bottom edge. */
  showBottomPadding?: boolean;
  /** Leaves room for a header that lies over the screen. Other hosts place the chart themselves. */
  customMargin?: boolean;
  /** The id of the widget that shows the chart. */
  customId?: string;
};

function getEdges(showBottomPadding: boolean, isLandScape: boolean): Edge[] {
  if (!showBottomPadding) return ['right'];
  return isLandScape ? ['left', 'right'] : ['bottom'];
}

/** The advanced chart, as every screen shows it. */
export function AdvancedChartContainer({
  onFocused,
  isLoading = false,
  showBottomPadding = true,
  customMargin = false,
  customId,
  ...chart
}: AdvancedChartContainerProps) {
  const colors = useAppColors();
  const { isLandScape } = useOrientationContext();
  const headerHeight = useHeaderHeight({ isHeader: true });
  const handleEvent = useChartEvents({
    ...chart,
    customId,
    isFromForwardCurve: chart.chartType === 'contracts',
  });

  const isFocused = useIsFocused();
  const reportFocus = useEffectEvent((hasFocus: boolean) => onFocused?.(hasFocus));
  useEffect(() => {
    reportFocus(isFocused);
  }, [isFocused]);

  if (isLoading) return <Loader style={styles.fill} />;

  const marginTop = customMargin && !chart.fromWs ? headerHeight : 0;
  return (
    <SafeAreaView
      edges={getEdges(showBottomPadding, isLandScape)}
      style={[styles.fill, { marginTop, backgroundColor: colors.panel }]}
    >
      <KeyboardAvoidingView iosOffset={0} style={styles.fill}>
        <AdvancedChartWebView {...chart} onEvent={(event) => void handleEvent(event)} />
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
