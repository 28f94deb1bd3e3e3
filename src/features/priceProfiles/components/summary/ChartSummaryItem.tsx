import { useState } from 'react';
import { Dimensions, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { PanelView } from '@/components/rows/PanelView';
import type { ChartSeries } from '@/features/prices/selectors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { HistoryChart } from '../HistoryChart';
import { ExpandButton } from './ExpandButton';

type ChartSummaryItemProps = {
  testID?: string;
  loading: boolean;
  error?: unknown;
  onRetry: () => void;
  chartItems: readonly ChartSeries[];
  onExpandPress?: () => void;
  /** Of the chart's own area. */
  style?: StyleProp<ViewStyle>;
  panelStyle?: StyleProp<ViewStyle>;
  /** Lets all touches pass through the chart. */
  blockInteractions?: boolean;
};

/** The history of prices, on a card. */
export const ChartSummaryItem = memo(function ChartSummaryItem({
  testID = 'chart-summary',
  loading,
  error,
  onRetry,
  chartItems,
  onExpandPress,
  style,
  panelStyle,
  blockInteractions = false,
}: ChartSummaryItemProps) {
  const styles = useThemeStyle(styleCreator);
  // The height is fixed at the start: a chart that changed it while the device turns would lose its
  // position, and in landscape there would be no space.
  const [height] = useState(() => {
    const window = Dimensions.get('window');
    return Math.max(window.height, window.width) / 4;
  });
  const area = [{ width: '100%', height } as const, style];

  const renderContent = () => {
    if (loading) return <Loader style={area} />;
    const failure = Boolean(error) && (
      <Error showNetworkError error={error} onRetry={onRetry} testId={testID} />
    );
    if (chartItems.length === 0) return failure;
    // A chart that is covered keeps the period that its reader has chosen.
    return (
      <>
        <HistoryChart blockInteractions={blockInteractions} series={chartItems} style={area} />
        {failure && <View style={styles.cover}>{failure}</View>}
      </>
    );
  };

  return (
    <PanelView
      accessible={false}
      animateZoomPress={false}
      style={[styles.card, panelStyle]}
      testId={testID}
    >
      {renderContent()}
      {onExpandPress && <ExpandButton containerStyle={styles.expand} onPress={onExpandPress} />}
    </PanelView>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    card: { overflow: 'hidden', marginBottom: 2 * metrics.gridStep },
    cover: {
      ...StyleSheet.absoluteFill,
      justifyContent: 'center',
      backgroundColor: colors.panel,
    },
    expand: { position: 'absolute', top: metrics.gridStep, right: metrics.gridStep },
  });
