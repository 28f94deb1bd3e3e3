import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { handleContactGiftedSymbolSubscription } from '@/services/share/supportMail';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { metrics } from '@/theme/metrics';

import { createPriceProfileSelectors } from '../../selectors';
import { HistoryChart } from '../HistoryChart';
import type { ProfileTabParams } from './profileParams';
import { useProfileInsets } from './useProfileInsets';

type ChartProps = {
  route: {
    params: ProfileTabParams & {
      /** Whether a swipe changes the tab. */
      setSwipeable: (isSwipeable: boolean) => void;
      showBottomPadding?: boolean;
    };
  };
};

/** The price history on the whole screen. */
function ChartTab({ route: { params } }: ChartProps) {
  const { priceProfileId, setSwipeable, showBottomPadding = false } = params;
  const styles = useThemeStyle(styleCreator);
  const { bars } = useProfileInsets();
  const isFocused = useIsFocused();
  const { isGifted, isEmpty, items } = useSelector(
    createPriceProfileSelectors(priceProfileId).getChartSummary,
  );

  // A finger on the chart moves the chart.
  useEffect(() => setSwipeable(!isFocused), [isFocused, setSwipeable]);

  if (isGifted) {
    return (
      <Empty
        buttonText={t('giftedSymbol.contactLink')}
        message={t('giftedSymbol.chartDescription', { symbol: priceProfileId })}
        messageStyle={styles.message}
        onPress={() => void handleContactGiftedSymbolSubscription(priceProfileId)}
      />
    );
  }
  if (isEmpty) return null;
  return (
    <View style={[styles.screen, { paddingTop: bars }, showBottomPadding && styles.aboveBottomBar]}>
      <HistoryChart series={items} style={styles.chart} />
    </View>
  );
}

export const Chart = SafeAreaViewHOC(ChartTab);

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    screen: { flex: 1 },
    aboveBottomBar: { paddingBottom: metrics.tabBarHeight },
    chart: { flex: 1 },
    message: { fontFamily: fonts.bold, fontSize: 16, lineHeight: 22, color: colors.label },
  });
