import {
  type StyleProp,
  StyleSheet,
  type TextStyle,
  TouchableHighlight,
  View,
  type ViewStyle,
} from 'react-native';

import { useHideNotification } from '@/hooks/useHideNotification';
import { accessibilityProps } from '@/platform/accessibility/accessibilityProps';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';
import { memo } from '@/utils/memo';
import { testIdProps } from '@/utils/testIdProps';

import { Icon, type IconName } from '../pictures/Icon';
import { Text } from '../text/Text';

/** A button that appears when a row is swiped aside. */
export type SwipeRowAction = {
  label?: string;
  icon?: IconName;
  onPress?: () => void;
  testId?: string;
  /** What a screen reader says where there is no room for the label. */
  accessibilityLabel?: string;
  /** Colour and width of the button. */
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  iconSize?: number;
};

export const SwipeRowButton = memo(function SwipeRowButton({
  label,
  icon,
  onPress,
  testId,
  accessibilityLabel = label,
  containerStyle,
  textStyle,
  disabled,
  iconSize = 18,
}: SwipeRowAction) {
  const handlePress = useHideNotification(onPress);

  return (
    <TouchableHighlight
      {...testIdProps(testId, { accessibilityLabel, disabled })}
      // Hidden from screen readers and the keyboard: the menu of the row offers the same.
      {...accessibilityProps({ importantForAccessibility: 'no-hide-descendants' })}
      activeOpacity={0.8}
      disabled={disabled}
      onPress={handlePress}
    >
      <View style={[styles.box, containerStyle]}>
        {icon && <Icon color={colors.dark.headText} name={icon} size={iconSize} />}
        {!!label && (
          <Text style={[styles.label, Boolean(icon) && styles.belowIcon, textStyle]} type="body">
            {label}
          </Text>
        )}
      </View>
    </TouchableHighlight>
  );
});

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 10 * metrics.gridStep,
    height: '100%',
  },
  label: { fontSize: 13, textAlign: 'center', color: colors.dark.headText },
  belowIcon: { marginTop: metrics.gridStep },
});
