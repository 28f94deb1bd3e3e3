import { ScrollView, StyleSheet, View } from 'react-native';

import { PanelView } from '@/components/rows/PanelView';
import { Text } from '@/components/text/Text';
import { NewsItemContent } from '@/features/news/components/NewsItemContent';
import { ShareAndBookmarks } from '@/features/news/components/ShareAndBookmarks';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { usePriceProfile } from '../usePriceProfile';
import type { ProfileTabParams } from './profileParams';
import { useProfileInsets } from './useProfileInsets';

type RationaleProps = { route: { params: ProfileTabParams } };

const dateOptions = { postfixFormat: 'HH:mm:ss', useTimezone: true, useUtsOffset: true };

/** The assessors' reasons for the last price. */
export function Rationale({ route }: RationaleProps) {
  const styles = useThemeStyle(styleCreator);
  const { top } = useProfileInsets();
  const { symbolRationale } = usePriceProfile(route.params.priceProfileId);
  const { Headline, UpdatedDate, Lead, Body } = symbolRationale ?? {};
  const headline = getPlainText(Headline);
  const date = useDateFormatByCulture(UpdatedDate, dateOptions);
  if (!symbolRationale) return null;

  return (
    <ScrollView
      contentContainerStyle={[styles.content, { paddingTop: top }]}
      showsVerticalScrollIndicator={false}
    >
      <PanelView style={styles.panel}>
        <View style={styles.head}>
          <View
            accessible
            accessibilityLabel={headline}
            accessibilityValue={{ text: date }}
            style={styles.texts}
          >
            <Text isBold numberOfLines={3} style={styles.headline} testId={headline}>
              {headline}
            </Text>
            <Text style={styles.date} testId={date}>
              {date}
            </Text>
          </View>
          <ShareAndBookmarks hasDate={false} item={symbolRationale} />
        </View>
        {!!Lead && <NewsItemContent>{Lead}</NewsItemContent>}
        {!!Body && <NewsItemContent>{Body}</NewsItemContent>}
      </PanelView>
    </ScrollView>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    content: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: metrics.bottomBarHeight },
    panel: { gap: metrics.gridStep, padding: 2 * metrics.gridStep },
    head: { flexDirection: 'row', alignItems: 'flex-start', gap: 2 * metrics.gridStep },
    texts: { flex: 1, gap: 0.5 * metrics.gridStep, marginBottom: metrics.gridStep },
    headline: { fontSize: 16, lineHeight: 22 },
    date: { fontSize: 12, color: colors.fadeText },
  });
