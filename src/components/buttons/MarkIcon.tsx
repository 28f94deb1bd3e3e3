import { StyleSheet } from 'react-native';

import { useHideNotification } from '@/hooks/useHideNotification';

import { Icon, type IconName, type IconProps } from '../pictures/Icon';

export type MarkIconProps = Omit<IconProps, 'name' | 'onPress'> & {
  /** The item has the mark. */
  isActive?: boolean;
  /** The change of the mark is being saved. */
  isLoading?: boolean;
  inactiveIconName?: IconName;
  activeIconName?: IconName;
  onPress?: () => void;
};

type NamedMarkIconProps = MarkIconProps & { inactiveIconName: IconName; activeIconName: IconName };

/** An icon that puts a mark on an item or takes it away. */
export function MarkIcon({
  isActive = false,
  isLoading = false,
  inactiveIconName,
  activeIconName,
  size = 20,
  onPress,
  ...rest
}: NamedMarkIconProps) {
  const handlePress = useHideNotification(onPress);

  return (
    <Icon
      {...rest}
      containerStyle={isLoading ? [styles.loading, rest.containerStyle] : rest.containerStyle}
      isLoading={isLoading}
      name={isActive ? activeIconName : inactiveIconName}
      onPress={handlePress}
      size={size}
    />
  );
}

const styles = StyleSheet.create({ loading: { alignItems: 'center', justifyContent: 'center' } });
