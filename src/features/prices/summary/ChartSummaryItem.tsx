/*
 * Shows a card with a loader, an error with retry, or a web view that draws the series. The web
 * view reports when it has loaded, and only then are the series sent to it through the ref, each
 * with a colour of the current theme. The loader and the chart share one area style, so the card
 * keeps its height between them.
 */
import { memo, useRef, useState } from 'react';
import { Dimensions, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Error } from '@/components/Error';
import { Loader } from '@/components/Loader';
import { PanelView } from '@/components/PanelView';
import { SwipeBlockResponder } from '@/components/SwipeBlockResponder';
import { type ChartHandle, ChartWebView } from '@/features/charts/ChartWebView';
import { useThemeName } from '@/hooks/useThemeName';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import type { ChartSeries } from '../selectors';
import { ExpandButton } from './ExpandButton';

type ChartSummaryItemProps = {
  testID?: string;
  loading: boolean;
  error?: unknown;
  onRetry: () => void;
  /**
   * `memo` compares this by reference, so a new array with the same series renders the card again.
   */
  chartItems: readonly ChartSeries[];
  onExpandPress?: () => void;
  /** Of the chart's own area. */
  style?: StyleProp<ViewStyle>;
  panelStyle?: StyleProp<ViewStyle>;
  /** Lets every touch pass over the chart. */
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
  const chart = useRef<ChartHandle>(null);
  const palette = useThemeName() === 'dark' ? colors.darkThemeColors : colors.lightThemeColors;
  // A chart that changed its height while the device turns would lose its place.
  const [height] = useState(() => Dimensions.get('window').height / 4);
  const area = [{ width: '100%', height } as const, style];

  const plot = () =>
    chartItems.forEach(({ id, data }, index) => {
      // Colours start over at the palette's end: with five of them, the series at index 6 takes
      // the one at index 1. A lone series gets two more digits as transparency, which needs
      // six-digit hex colours.
      const color = palette[index % palette.length] ?? '';
      // Areas that overlap would hide each other.
      const topColor = chartItems.length === 1 ? `${color}40` : undefined;
      chart.current?.addSeries({ id, color, topColor, data });
    });

  const renderContent = () => {
    // The order matters: a retry shows the loader even if an old error is still passed, and an
    // error wins over series already held. Loading also unmounts the web view, so the next one
    // loads afresh and plots the new series.
    if (loading) return <Loader style={area} />;
    if (error) return <Error showNetworkError error={error} onRetry={onRetry} testId={testID} />;
    if (chartItems.length === 0) return null;
    return (
      <View
        {...(!blockInteractions && SwipeBlockResponder.panHandlers)}
        accessible={false}
        style={area}
      >
        <ChartWebView
          backgroundColor="panel"
          blockInteractions={blockInteractions}
          onLoadEnd={plot}
          ref={chart}
          style={area}
        />
      </View>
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

/**
 * The button is taken out of the layout and lies over the card's top right corner, so it adds no
 * height.
 */
const styles = StyleSheet.create({
  card: { overflow: 'hidden', marginBottom: 2 * metrics.gridStep },
  expand: { position: 'absolute', top: metrics.gridStep, right: metrics.gridStep },
});
