import { StyleSheet, View } from 'react-native';

import { HighlightableText } from '@/components/text/HighlightableText';
import { PressArea } from '@/components/touch/PressArea';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';

import { getUnitText, joinDetails } from '../rowTexts';

/** A price that matches the typed text. */
export type SymbolSuggestion = {
  Code: string;
  Description: string;
  Currency?: string;
  UOM?: string;
};

type AutoCompleteSymbolItemProps = {
  item: SymbolSuggestion;
  highlightText: string;
  onPress: () => void;
};

export const AutoCompleteSymbolItem = memo(function AutoCompleteSymbolItem({
  item,
  highlightText,
  onPress,
}: AutoCompleteSymbolItemProps) {
  const styles = useThemeStyle(styleCreator);
  const details = joinDetails(item.Code, getUnitText(item));

  return (
    <View accessible accessibilityLabel={item.Description} accessibilityValue={{ text: details }}>
      <PressArea onPress={onPress} style={styles.row}>
        <HighlightableText
          isBold
          highlightText={highlightText}
          style={styles.description}
          testId="autocomplete-description"
        >
          {item.Description}
        </HighlightableText>
        <HighlightableText
          highlightText={highlightText}
          style={styles.details}
          testId="autocomplete-details"
        >
          {details}
        </HighlightableText>
      </PressArea>
    </View>
  );
});

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { marginBottom: 2 * metrics.gridStep, padding: 2 * metrics.gridStep },
    description: { fontSize: 16 },
    details: { marginTop: 4, fontSize: 12, color: colors.lightGray },
  });
