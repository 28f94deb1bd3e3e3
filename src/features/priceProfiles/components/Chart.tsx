import { StyleSheet, View } from 'react-native';

import { Empty } from '@/components/feedback/Empty';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { AdvancedChartContainer } from '@/features/advancedCharts/components/AdvancedChartContainer';
import { useChartTabWork } from '@/features/charts/useChartWork';
import { useChartSummary } from '@/features/prices/useChartSummary';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import { handleContactGiftedSymbolSubscription } from '@/services/share/supportMail';
import type { Palette } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

import type { ProfileTabParams } from './profileParams';
import { useProfileInsets } from './useProfileInsets';

type ChartProps = {
  route: {
    params: ProfileTabParams & {
      /** Whether a swipe changes the tab. */
      setSwipeable: (isSwipeable: boolean) => void;
      ppFromWs?: boolean;
    };
  };
};

/** The price history on the whole screen. */
function ChartTab({ route: { params } }: ChartProps) {
  const { priceProfileId, ppFromWs, setSwipeable } = params;
  const styles = useThemeStyle(styleCreator);
  const { chartTop } = useProfileInsets();
  const followWork = useChartTabWork();
  const { isGifted, isEmpty } = useChartSummary(priceProfileId);

  // Dragging the chart must not change the tab.
  const holdSwipes = (isFocused: boolean) => setSwipeable(!isFocused);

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
    <View style={[styles.screen, { paddingTop: chartTop }]}>
      <AdvancedChartContainer
        key={priceProfileId}
        fromWs={ppFromWs}
        onEvent={followWork}
        onFocused={holdSwipes}
        showBottomPadding={false}
        symbol={{ name: priceProfileId }}
      />
    </View>
  );
}

export const Chart = SafeAreaViewHOC(ChartTab);

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    screen: { flex: 1 },
    message: { fontFamily: fonts.bold, fontSize: 16, lineHeight: 22, color: colors.label },
  });
