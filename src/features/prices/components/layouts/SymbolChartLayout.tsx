import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { AppConstants } from '@/constants/appConstants';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { NavigationService } from '@/hub/NavigationService';
import { hasValue } from '@/records/prices/values';
import type { Palette } from '@/theme/colors';
import { scaleToText } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { PriceChange } from '../PriceChange';
import { SymbolContextButton } from '../SymbolContextButton';
import type { SymbolLayoutProps } from './layoutTypes';
import { ChartIcon, Description, Details, NoData, Price, PriceRange, Sparkline } from './parts';

const closeOverlay = () => NavigationService.getOverlayManager()?.hide();

/** A price over its history, which takes the full width. */
export function SymbolChartLayout(props: SymbolLayoutProps) {
  const { item, details, isInChart, accessibilityLabel, viewConfig } = props;
  const styles = useThemeStyle(styleCreator);
  const { isTablet } = useTabletContext();

  return (
    <View
      accessible
      accessibilityLabel={accessibilityLabel}
      style={[{ height: scaleToText(159) }, viewConfig?.containerStyle]}
    >
      <View style={styles.line}>
        {viewConfig?.withCloseButton && (
          <Icon
            accessibilityLabel={AppConstants.CLOSE_ACTION_SHEET}
            color={styles.close.color}
            containerStyle={styles.closeArea}
            hitSlop={metrics.hitSlopSmall}
            name="Tavrin/cross"
            onPress={closeOverlay}
            size={22}
            testId="close-button"
          />
        )}
        <View style={styles.text}>
          <Description {...props} numberOfLines={2} style={styles.description} />
          {/* Beside a long price on a small phone it needs four lines, and the unit comes last. */}
          <Details numberOfLines={4}>{details}</Details>
        </View>
        <PriceRange item={item} style={styles.range} />
        <View style={styles.price}>
          <Price {...props} style={styles.priceText} yIndicatorSize="medium" />
          {hasValue(item.DeltaPrice) && (
            <PriceChange
              changePercent={item.DeltaPercent}
              changeValue={item.DeltaPrice}
              iconHeight={isTablet ? 18 : 16}
            />
          )}
        </View>
        <NoData item={item} />
        <SymbolContextButton />
      </View>
      {isInChart && <ChartIcon style={styles.chartIcon} />}
      <Sparkline
        {...props}
        elevation={20}
        isTimeLine={isTablet}
        style={[styles.chart, viewConfig?.chartStyle]}
      />
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'flex-start',
      padding: 2 * metrics.gridStep,
      paddingBottom: metrics.gridStep,
    },
    close: { color: colors.grey33 },
    closeArea: { marginRight: 1.5 * metrics.gridStep },
    text: { flex: 1, gap: 0.5 * metrics.gridStep, marginRight: 1.5 * metrics.gridStep },
    text_$tablet: { width: '50%', flexGrow: 1, flexShrink: 1, gap: 0.5 * metrics.gridStep },
    description: { fontSize: 16, lineHeight: 21 },
    range: { minWidth: 100 },
    price: { alignItems: 'flex-end', gap: 0.5 * metrics.gridStep },
    price_$tablet: { alignItems: 'flex-end', minWidth: 150, gap: 0.5 * metrics.gridStep },
    priceText: { fontSize: 20, lineHeight: 24 },
    chartIcon: { position: 'absolute', top: 100, right: 20 },
    chart: { flex: 1, width: '100%' },
  });
