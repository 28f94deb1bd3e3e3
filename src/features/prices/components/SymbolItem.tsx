import { type ReactNode, useState } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useSelector } from 'react-redux';

import { PanelView } from '@/components/rows/PanelView';
import { SwipeRow, type SwipeRowProps } from '@/components/rows/SwipeRow';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useClock } from '@/hooks/useNow';
import { useRefDirect } from '@/hooks/useRefDirect';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import type { PriceSymbol } from '@/records/prices/types';
import { getPriceValues, type PriceText } from '@/records/prices/values';
import { platformName } from '@/platform/device/device';
import type { SymbolsViewMode } from '@/store/settings/settingsKeys';
import { getPreferences } from '@/store/user/getPreferences';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { getRowLabel, getRowTexts } from '../rowTexts';
import { usePriceDirection } from '../usePriceDirection';
import { usePriceFlash } from '../usePriceFlash';
import { symbolYIndicator } from '../yIndicator';
import type { SymbolLayoutProps } from './layouts/layoutTypes';
import { SymbolChartLayout } from './layouts/SymbolChartLayout';
import { SymbolCompactLayout } from './layouts/SymbolCompactLayout';
import { SymbolDefaultLayout } from './layouts/SymbolDefaultLayout';
import { SymbolTileLayout } from './layouts/SymbolTileLayout';
import { getRowActions, getSpokenActions } from './rowActions';
import { SymbolItemContextProvider } from './SymbolItemContext';

const layouts = {
  default: SymbolDefaultLayout,
  chart: SymbolChartLayout,
  compact: SymbolCompactLayout,
  tile: SymbolTileLayout,
  table: () => null,
};

export type SymbolItemProps = Omit<SwipeRowProps, 'onSwipeActions' | 'children'> &
  Pick<
    SymbolLayoutProps,
    | 'chartData'
    | 'isInChart'
    | 'isShowChart'
    | 'isDisplayOptions'
    | 'viewConfig'
    | 'isWatchlistEditMode'
    | 'isCalculation'
  > & {
    item: PriceSymbol;
    itemViewStyle?: SymbolsViewMode;
    includeCurrencyToPrice?: boolean;
    onPress?: (event: GestureResponderEvent) => void;
    onLongPress?: (event: GestureResponderEvent) => void;
    /** Opens the row's menu. */
    contextMenuAction?: () => void;
    showContextButton?: boolean;
    /** The price has an alert. */
    isAlerted?: boolean;
    /** Puts the row on a panel that can be pressed. */
    showPanel?: boolean;
    isShowYIndicator?: boolean;
    /** Takes the date from the symbol's further fields when the row has none. */
    showAssessedDateinContextMenu?: boolean;
    panelViewStyle?: StyleProp<ViewStyle>;
    /** Under the line of the "default" layout. */
    children?: ReactNode;
  };

/** The row of a price, for all lists of the app. */
export const SymbolItem = memo(function SymbolItem({
  item,
  itemViewStyle = 'default',
  includeCurrencyToPrice = true,
  onPress,
  onLongPress,
  actions,
  leftSwipeActions,
  contextMenuAction,
  showContextButton,
  isAlerted = false,
  showPanel = true,
  isShowYIndicator = true,
  showAssessedDateinContextMenu = false,
  chartData,
  isInChart,
  isShowChart,
  isDisplayOptions,
  viewConfig,
  isWatchlistEditMode = false,
  isCalculation = false,
  children,
  style,
  panelViewStyle,
  ...swipeRow
}: SymbolItemProps) {
  const styles = useThemeStyle(styleCreator);
  const { culture } = useSelector(getPreferences);
  const { isTablet } = useTabletContext();
  const [isRowClosed, setIsRowClosed] = useState(true);
  const pressValue = useRefDirect(new Animated.Value(0));
  const { ref: flashRef, style: flashStyle } = usePriceFlash(item);
  const { direction, color } = usePriceDirection(item.DeltaPrice);
  const isOld =
    useClock((now) => symbolYIndicator.isShowYIndicatorForSymbol(item, now)) && isShowYIndicator;

  const isPlaceholder = isPlaceholderRow(item);
  const decorate = (value: PriceText) =>
    includeCurrencyToPrice && item.Currency ? `${item.Currency}${value}` : value;
  const { priceValue, priceOriginalValue } = getPriceValues(item, decorate);

  const { date, details } = getRowTexts(item, { culture, showAssessedDateinContextMenu });
  const hasPanel = showPanel && !isPlaceholder;
  // A browser gives a name only to what can be pressed.
  const isNamed = platformName !== 'web' || (hasPanel && Boolean(onPress ?? onLongPress));
  const accessibilityLabel = isNamed
    ? getRowLabel(item, { date, direction, isOld, hasRange: isTablet })
    : undefined;

  const layoutActions = getRowActions(actions, itemViewStyle);
  const Layout = layouts[itemViewStyle];
  const layout = (
    <Layout
      accessibilityLabel={accessibilityLabel}
      chartData={chartData}
      date={date}
      deltaColor={color}
      details={details}
      isCalculation={isCalculation}
      isDisplayOptions={isDisplayOptions}
      isInChart={isInChart}
      isShowChart={isShowChart}
      isShowYIndicator={isOld}
      isWatchlistEditMode={isWatchlistEditMode}
      item={item}
      priceOriginalValue={priceOriginalValue}
      priceValue={priceValue}
      viewConfig={viewConfig}
    >
      {children}
    </Layout>
  );

  const scale = pressValue.interpolate({
    inputRange: [0, 1],
    outputRange: [1, 0.97],
    extrapolate: 'clamp',
  });
  const highlight = (
    <Animated.View
      ref={flashRef}
      pointerEvents="none"
      style={[StyleSheet.absoluteFill, flashStyle]}
    />
  );

  return (
    <SymbolItemContextProvider
      contextMenuAction={contextMenuAction}
      isContextButtonHidden={!isRowClosed}
      name={item.Description || item.Symbol}
      showContextButton={showContextButton}
    >
      <Animated.View
        style={[
          itemViewStyle === 'tile' ? styles.tile : styles.row,
          { transform: [{ scale }] },
          style,
        ]}
      >
        <SwipeRow
          hasShadow={false}
          {...swipeRow}
          actions={layoutActions}
          leftSwipeActions={leftSwipeActions}
          onSwipeActions={(state) => setIsRowClosed(state.showContextButton)}
          style={styles.swipeRow}
        >
          {hasPanel ? (
            <PanelView
              {...getSpokenActions({ actions, leftSwipeActions, contextMenuAction, isAlerted })}
              animateZoomPress={false}
              onLongPress={onLongPress}
              onPress={onPress}
              style={[styles.panel, panelViewStyle]}
              value={pressValue}
            >
              {highlight}
              {layout}
            </PanelView>
          ) : (
            <View style={isPlaceholder && styles.panel}>
              {!isPlaceholder && highlight}
              {layout}
            </View>
          )}
        </SwipeRow>
      </Animated.View>
    </SymbolItemContextProvider>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { borderRadius: metrics.gridStep },
    tile: { width: '50%', borderRadius: metrics.gridStep },
    tile_$tablet: { borderRadius: metrics.gridStep },
    swipeRow: { borderRadius: metrics.gridStep },
    panel: { overflow: 'hidden', borderRadius: metrics.gridStep, backgroundColor: colors.panel },
  });
