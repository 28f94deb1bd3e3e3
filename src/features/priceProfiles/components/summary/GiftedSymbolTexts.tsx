import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import { handleContactGiftedSymbolSubscription } from '@/services/share/supportMail';
import { metrics } from '@/theme/metrics';

type GiftedSymbolTextsProps = {
  symbol: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  linkStyle?: StyleProp<ViewStyle>;
};

/** Explains why a symbol has no chart, and how to get one. */
export function GiftedSymbolTexts({ symbol, style, textStyle, linkStyle }: GiftedSymbolTextsProps) {
  return (
    <View style={style}>
      <Text isBold style={[styles.text, textStyle]}>
        {t('giftedSymbol.chartDescription', { symbol })}
      </Text>
      <Text
        containerStyle={[styles.link, linkStyle]}
        onPress={() => void handleContactGiftedSymbolSubscription(symbol)}
        testId="gifted-symbol-contact"
        type="link"
      >
        {t('giftedSymbol.contactLink')}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  text: { lineHeight: 20 },
  link: { paddingVertical: metrics.gridStep },
});
