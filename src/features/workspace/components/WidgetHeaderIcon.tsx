import { StyleSheet } from 'react-native';

import { Icon, type IconProps } from '@/components/pictures/Icon';
import { useIsNarrowPhone } from '@/hooks/context/useIsNarrowPhone';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

/** An icon in the header of a widget's full view, either special to one kind or common to all. */
export function WidgetHeaderIcon(props: IconProps) {
  const colors = useAppColors();
  // Five of them must leave room for a title.
  const isNarrow = useIsNarrowPhone();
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
