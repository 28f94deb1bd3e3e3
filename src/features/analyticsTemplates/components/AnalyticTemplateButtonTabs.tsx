import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Text } from '@/components/text/Text';
import { PressArea } from '@/components/touch/PressArea';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

type AnalyticTemplateButtonTabsProps = {
  leftText: string;
  rightText: string;
  leftActiveTab: boolean;
  rightActiveTab: boolean;
  /** Also called for the side that is active already. */
  handleLeftPress: () => void;
  handleRightPress: () => void;
  /** The slim one of the header. */
  isAnalyticTemplateMenu?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A switch between two views of the same data. */
export function AnalyticTemplateButtonTabs({
  leftText,
  rightText,
  leftActiveTab,
  rightActiveTab,
  handleLeftPress,
  handleRightPress,
  isAnalyticTemplateMenu = false,
  style,
}: AnalyticTemplateButtonTabsProps) {
  const styles = useThemeStyle(styleCreator);

  const renderButton = (place: number, text: string, isActive: boolean, onPress: () => void) => (
    <PressArea
      {...testIdProps(`${text.toLowerCase()}-button`, {
        accessibilityLabel: text,
        selected: isActive,
      })}
      accessibilityRole="tab"
      accessibilityValue={{ text: `${place} of 2` }}
      accessible
      hitSlop={{ top: 8, bottom: 8 }}
      onPress={onPress}
      style={[
        styles.button,
        isAnalyticTemplateMenu ? styles.slim : styles.wide,
        isActive && styles.active,
      ]}
    >
      <Text
        accessible={false}
        brandColor={isActive ? 'link' : 'bodyText'}
        isBold={isActive}
        numberOfLines={1}
      >
        {text}
      </Text>
    </PressArea>
  );

  return (
    <View role="tablist" style={[styles.row, style]}>
      {renderButton(1, leftText, leftActiveTab, handleLeftPress)}
      {renderButton(2, rightText, rightActiveTab, handleRightPress)}
    </View>
  );
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      padding: 2,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.greyMercury,
    },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 1.5 * metrics.gridStep,
      borderRadius: metrics.gridStep - 2,
    },
    wide: { flex: 1, minHeight: 40 },
    slim: { minHeight: 28 },
    active: { backgroundColor: colors.panel },
  });
