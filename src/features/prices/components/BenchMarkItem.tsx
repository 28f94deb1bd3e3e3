import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { Touchable } from '@/components/touch/Touchable';
import { AppConstants } from '@/constants/appConstants';
import { useLoadChartData } from '@/features/charts/useLoadChartData';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useClock } from '@/hooks/useNow';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { TOPIC_PAGE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { getPriceValues, hasValue, type PriceText } from '@/records/prices/values';
import { getPreferences } from '@/store/user/getPreferences';
import { getFigureWidth } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { getRowLabel, getRowTexts } from '../rowTexts';
import { usePriceDirection } from '../usePriceDirection';
import { symbolYIndicator } from '../yIndicator';
import { getChangeWidth, PriceChange } from './PriceChange';
import { SymbolPriceValue } from './SymbolPriceValue';
import { SymbolSparkline } from './SymbolSparkline';

/** The sign of an older price, with its margin. */
const Y_ICON_WIDTH = 24;

type BenchMarkItemProps = {
  item: PriceSymbol;
  /** The prices beside it are per barrel, tonne and the like, so that each has to say it. */
  showsUnit?: boolean;
  onLongPress?: () => void;
};

/** Tiles stand beside each other, so that a long price would run into the next. */
const getTileWidth = (price: PriceText, change: PriceSymbol['DeltaPrice'], isTablet: boolean) =>
  Math.max(
    isTablet ? 152 : 91,
    getFigureWidth(`${price}`, isTablet ? 16 : 13) + Y_ICON_WIDTH,
    getChangeWidth(change),
  );

/** One of the key prices at the top of a topic page. */
export const BenchMarkItem = memo(function BenchMarkItem({
  item,
  showsUnit = false,
  onLongPress,
}: BenchMarkItemProps) {
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();
  const { culture } = useSelector(getPreferences);
  const { direction, color } = usePriceDirection(item.DeltaPrice);
  const isOld = useClock((now) => symbolYIndicator.isShowYIndicatorForSymbol(item, now));
  const { loadChartData, chartData } = useLoadChartData(item);
  const { Symbol: symbol, Description = '', Currency = '', UOM, DeltaPrice } = item;

  useEffect(() => {
    void loadChartData(
      isTablet
        ? AppConstants.MONTH_AMOUNT_FOR_DIAGRAM_CHART_VIEW_TABLET
        : AppConstants.MONTH_AMOUNT_FOR_DIAGRAM_DEFAULT,
    );
  }, [isTablet, loadChartData]);

  const unit = showsUnit && UOM ? `/${UOM.toLowerCase()}` : '';
  const { priceValue, priceOriginalValue } = getPriceValues(
    item,
    (value: PriceText) => `${Currency}${value}${unit}`,
  );
  const width = getTileWidth(priceValue ?? '', DeltaPrice, isTablet);
  const { date } = getRowTexts(item, { culture, showAssessedDateinContextMenu: true });

  return (
    <Touchable
      accessible
      accessibilityLabel={getRowLabel(item, { date, direction, isOld })}
      onLongPress={onLongPress}
      onPress={() =>
        NavigationService.navigate(TOPIC_PAGE_TABS.PriceProfile, {
          id: symbol,
          description: Description,
        })
      }
      style={[styles.tile, { width }]}
    >
      <Text
        ellipsizeMode="tail"
        numberOfLines={1}
        style={styles.description}
        testId="symbolDescription"
      >
        {Description}
      </Text>
      <SymbolSparkline chartData={chartData} color={color} id={symbol} style={styles.chart} />
      <SymbolPriceValue
        containerStyle={styles.price}
        isSpokenByRow
        isShowYIndicator={isOld}
        priceOriginalValue={priceOriginalValue}
        style={styles.priceText}
        yIndicatorSize="small"
      >
        {priceValue}
      </SymbolPriceValue>
      {hasValue(DeltaPrice) && (
        <View style={styles.change}>
          <PriceChange changeValue={DeltaPrice} iconHeight={isTablet ? 15 : 12} />
        </View>
      )}
    </Touchable>
  );
});

const styleCreator = () =>
  StyleSheet.create({
    tile: { marginRight: metrics.gridStep },
    tile_$tablet: { marginRight: 2 * metrics.gridStep },
    description: { minHeight: 24, marginBottom: 8, fontSize: 12, lineHeight: 24 },
    chart: { height: 19, marginBottom: 4 },
    chart_$tablet: { height: 55, marginBottom: 4 },
    price: { marginBottom: 4 },
    // As high as the sign of an older price, so that all changes stand in one line.
    priceText: { fontSize: 13, lineHeight: 20, textAlign: 'left' },
    priceText_$tablet: { fontSize: 16, textAlign: 'left' },
    change: { alignItems: 'flex-start' },
  });
