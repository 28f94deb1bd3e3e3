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
  /** The slim version in the header. */
  isAnalyticTemplateMenu?: boolean;
  style?: StyleProp<ViewStyle>;
};

export const BUTTON_HEIGHT = 60;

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
      onPress={onPress}
      style={[styles.button, isAnalyticTemplateMenu ? styles.slim : styles.wide]}
    >
      <View style={[styles.face, isActive && styles.active]}>
        <Text
          accessible={false}
          brandColor={isActive ? 'link' : 'bodyText'}
          isBold={isActive}
          numberOfLines={1}
        >
          {text}
        </Text>
      </View>
    </PressArea>
  );

  return (
    <View role="tablist" style={[styles.row, style]}>
      <View style={styles.track} />
      {renderButton(1, leftText, leftActiveTab, handleLeftPress)}
      {renderButton(2, rightText, rightActiveTab, handleRightPress)}
    </View>
  );
}

const RIM = 2;

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    row: { flexDirection: 'row', paddingHorizontal: RIM },
    // The buttons are taller than the track.
    track: {
      position: 'absolute',
      top: metrics.gridStep,
      bottom: metrics.gridStep,
      left: 0,
      right: 0,
      borderRadius: metrics.gridStep,
      backgroundColor: colors.greyMercury,
    },
    button: { paddingVertical: metrics.gridStep + RIM },
    wide: { flex: 1, minHeight: BUTTON_HEIGHT },
    slim: { minHeight: 48 },
    face: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 1.5 * metrics.gridStep,
      borderRadius: metrics.gridStep - RIM,
    },
    active: { backgroundColor: colors.panel },
  });
