import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

import { AltViewMark } from './AltViewMark';
import { Text } from './Text';

export type TagChipProps = {
  tag: string;
  /** Keeps the tag's own case and adds the split icon. */
  isAltViewTag?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

export function TagChip({ tag, isAltViewTag = false, containerStyle, textStyle }: TagChipProps) {
  const styles = useThemeStyle(styleCreator);

  return (
    <View
      accessible
      accessibilityLabel={tag}
      accessibilityValue={{ text: 'tag' }}
      style={[styles.chip, containerStyle]}
    >
      <Text
        numberOfLines={1}
        style={[styles.text, !isAltViewTag && styles.upperCase, textStyle]}
        testId={tag}
      >
        {tag}
        {isAltViewTag && <AltViewMark />}
      </Text>
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    chip: {
      alignSelf: 'flex-start',
      paddingHorizontal: metrics.gridStep,
      paddingVertical: metrics.gridStep / 4,
      borderRadius: metrics.gridStep / 4,
      backgroundColor: colors.greyMercury,
    },
    text: { fontSize: 13, lineHeight: 18, color: colors.bodyText },
    upperCase: { textTransform: 'uppercase' },
  });
