import { StyleSheet } from 'react-native';

import { Icon, type IconProps } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

/** An icon in the header of a widget's full view, either special to one kind or common to all. */
export function WidgetHeaderIcon(props: IconProps) {
  const colors = useAppColors();
  return (
    <Icon
      color={props.disabled ? colors.fadeText : colors.link}
      containerStyle={styles.area}
      size={20}
      {...props}
    />
  );
}

const styles = StyleSheet.create({
  area: {
    alignItems: 'center',
    justifyContent: 'center',
    // Five of them leave little room for a title on the narrowest phones, so they give way first.
    flexShrink: 1000,
    width: metrics.tabBarHeight,
    minWidth: 5 * metrics.gridStep,
    height: metrics.tabBarHeight,
  },
});
