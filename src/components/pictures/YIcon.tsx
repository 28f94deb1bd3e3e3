import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';

import { Text } from '../text/Text';
import { Icon, type IconProps } from './Icon';

export type YIconProps = Omit<IconProps, 'name' | 'size' | 'containerStyle'> & {
  size?: 'small' | 'medium';
  containerStyle?: StyleProp<ViewStyle>;
};

/** The "y" in a circling arrow beside a price that carries the y indicator. */
export function YIcon({ size = 'medium', containerStyle, ...rest }: YIconProps) {
  const colors = useAppColors();
  const [glyphSize, letterSize] = size === 'small' ? [18, 9] : [21, 11];

  return (
    <View style={[styles.container, containerStyle]}>
      <Icon color={colors.label} {...rest} name="Tavrin/refresh" size={glyphSize} />
      <Text color={colors.label} style={[styles.letter, { fontSize: letterSize }]}>
        y
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
  letter: { position: 'absolute' },
});
