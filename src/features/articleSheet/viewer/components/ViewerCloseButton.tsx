import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { colors } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

type ViewerCloseButtonProps = { onPress: () => void; style?: StyleProp<ViewStyle> };

/** Visible on pictures of any colour. */
export function ViewerCloseButton({ onPress, style }: ViewerCloseButtonProps) {
  return (
    <View style={[styles.circle, style]}>
      <Icon
        accessibilityLabel="close"
        color={colors.dark.headText}
        hitSlop={metrics.hitSlopSmall}
        name="Tavrin/cross"
        onPress={onPress}
        size={30}
        testId="close-viewer"
      />
    </View>
  );
}

const SIZE = 6 * metrics.gridStep;

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-end',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.dark.shadow2,
  },
});
