import { StyleSheet, useWindowDimensions } from 'react-native';

import { Icon, type IconProps } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

/** An icon in the header of a widget's full view, either special to one kind or common to all. */
export function WidgetHeaderIcon(props: IconProps) {
  const colors = useAppColors();
  // Five of them must leave room for a title, also in larger text.
  const { width, fontScale } = useWindowDimensions();
  const isNarrow = width < 390 * fontScale;
  return (
    <Icon
      color={props.disabled ? colors.fadeText : colors.link}
      containerStyle={[styles.area, isNarrow && styles.narrow]}
      size={20}
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    justifyContent: 'center',
    width: metrics.tabBarHeight,
    height: metrics.tabBarHeight,
  },
  narrow: { width: 5 * metrics.gridStep },
});
