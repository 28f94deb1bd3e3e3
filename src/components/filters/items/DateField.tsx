import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import { t } from '@/i18n/t';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { Text } from '../../text/Text';
import { PressArea } from '../../touch/PressArea';

type DateFieldProps = {
  type: 'from' | 'to';
  /** The date, as it is to be shown. */
  text?: string;
  /** Shown while there is no text; screen readers skip it. */
  placeholder?: string;
  /** The user has not set this date. */
  isFaint: boolean;
  isDisabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** Shows one end of a period; its owner opens a calendar when it is pressed. */
export function DateField({
  type,
  text,
  placeholder,
  isFaint,
  isDisabled = false,
  onPress,
  style,
  textStyle,
}: DateFieldProps) {
  const styles = useThemeStyle(styleCreator);
  return (
    <PressArea
      accessibilityLabel={`${type}, date`}
      accessibilityRole="button"
      accessibilityValue={{ text: text ?? '' }}
      accessible
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.field, style]}
      testID={`period-${type}`}
    >
      <View>
        <Text accessible={false} brandColor="label" type="small">
          {t(`news.filter.period.${type}`)}
        </Text>
        <Text
          accessible={false}
          // In larger text the year would be cut off.
          maxFontSizeMultiplier={1.2}
          numberOfLines={1}
          style={[styles.date, textStyle, isFaint && styles.placeholder]}
        >
          {text ?? placeholder}
        </Text>
      </View>
    </PressArea>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    field: {
      flex: 1,
      justifyContent: 'center',
      minHeight: 56,
      paddingHorizontal: metrics.gridStep,
      borderWidth: 1,
      borderRadius: metrics.gridStep / 2,
      borderColor: colors.border2,
      backgroundColor: colors.filterFill,
    },
    date: { fontSize: 16, color: colors.headText },
    placeholder: { color: colors.label },
  });
