import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

import { AppConstants } from '@/constants/appConstants';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { isIOS, platformName } from '@/platform/device/device';
import { colors, type Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { testIdProps } from '@/utils/testIdProps';

import type { Selection } from '../lists/selection';
import { Icon } from '../pictures/Icon';
import { PressArea } from '../touch/PressArea';

export type CheckboxProps = {
  selection?: Selection;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testId?: string;
  /** Keeps an empty box from being ticked; a ticked one can still be cleared. */
  isDisabled?: boolean;
  accessibilityLabel?: string;
  accessible?: boolean;
  importantForAccessibility?: ViewProps['importantForAccessibility'];
};

/** The square box of selectable rows; its owner holds the state. */
export function Checkbox({
  selection = 'unselected',
  onPress,
  style,
  testId = 'checkbox',
  isDisabled = false,
  accessibilityLabel = '',
  accessible = true,
  importantForAccessibility = 'yes',
}: CheckboxProps) {
  const styles = useThemeStyle(styleCreator);
  const isSelected = selection === 'selected';
  const isPartial = selection === 'partial-selected';
  const isMixed = isPartial && platformName === 'web';
  const boxStyle = [
    styles.box,
    isSelected && styles.selected,
    isDisabled && styles.disabled,
    style,
  ];
  const mark = (
    <>
      {isSelected && (
        <Icon color={colors.dark.headText} name="Ionicons/checkmark" size={CHECKMARK_SIZE} />
      )}
      {isPartial && <View style={styles.bar} />}
    </>
  );

  // Inside a row that is the control itself, the box is only a picture.
  if (!accessible && !onPress)
    return (
      <View aria-hidden style={boxStyle} testID={testId}>
        {mark}
      </View>
    );

  return (
    <PressArea
      {...testIdProps(testId, { checked: isMixed ? 'mixed' : isSelected, accessibilityLabel })}
      accessibilityHint={isIOS ? AppConstants.DOUBLE_TAP_TO_TOGGLE : undefined}
      accessibilityRole="checkbox"
      accessibilityValue={{ text: isPartial && !isMixed ? selection : '' }}
      accessible={accessible}
      disabled={isDisabled && !isSelected}
      hitSlop={metrics.hitSlopExtraSmall}
      importantForAccessibility={importantForAccessibility}
      onPress={onPress}
      style={boxStyle}
    >
      {mark}
    </PressArea>
  );
}

const BOX_SIZE = 24;
/** The glyph has a margin of its own, so that it stands within the box. */
const CHECKMARK_SIZE = 24;

const styleCreator = (palette: Palette) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: BOX_SIZE,
      height: BOX_SIZE,
      borderWidth: 1,
      borderRadius: 2,
      borderColor: palette.label,
    },
    selected: { borderWidth: 0, backgroundColor: palette.link },
    disabled: { borderColor: palette.fadeText },
    bar: { width: BOX_SIZE / 2, height: 4, borderRadius: 1, backgroundColor: palette.link },
  });
