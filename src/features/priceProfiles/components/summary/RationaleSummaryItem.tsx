import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/components/text/Text';
import { NewsItemContent } from '@/features/news/components/NewsItemContent';
import { ShareAndBookmarks } from '@/features/news/components/ShareAndBookmarks';
import { getPlainText } from '@/records/articles/newsItemSummary';
import type { SymbolRationale } from '@/records/prices/types';
import { metrics } from '@/theme/metrics';
import { shortenHtml } from '@/utils/shortenHtml';
import { validateLengthString } from '@/utils/texts';

import { SummaryItem } from './SummaryItem';

type RationaleSummaryItemProps = {
  symbolRationale: SymbolRationale;
  title: string;
  a11yContext?: string;
  /** Opens the whole rationale. */
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
};

const PREVIEW_LENGTH = 150;
const shorten = (text: string) => validateLengthString(text, PREVIEW_LENGTH, ' ');

/** A short version of the price's rationale. */
export function RationaleSummaryItem({
  symbolRationale,
  title,
  a11yContext,
  onPress,
  style,
}: RationaleSummaryItemProps) {
  const { Headline, Lead, Body = '' } = symbolRationale;
  const headline = getPlainText(Headline);
  return (
    <SummaryItem a11yContext={a11yContext} onExpandPress={onPress} style={style} title={title}>
      <View style={styles.content}>
        <Text isBold numberOfLines={2} testId={`${headline}-headline`} type="header">
          {headline}
        </Text>
        {!!Lead && <NewsItemContent>{Lead}</NewsItemContent>}
        <NewsItemContent>{shortenHtml(Body, shorten)}</NewsItemContent>
        <ShareAndBookmarks item={symbolRationale} />
      </View>
    </SummaryItem>
  );
}

const styles = StyleSheet.create({
  content: { gap: 1.25 * metrics.gridStep, padding: 2 * metrics.gridStep },
});
