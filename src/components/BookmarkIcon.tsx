import { Animated, StyleSheet } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useHideNotification } from '@/hooks/useHideNotification';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';

import { Icon, type IconName, type IconProps } from './Icon';
import { Loader } from './Loader';

export type BookmarkIconProps = Omit<IconProps, 'name' | 'onPress'> & {
  isActive?: boolean;
  isLoading?: boolean;
  inactiveIconName?: IconName;
  activeIconName?: IconName;
  onPress?: () => void;
  /** Name of the marked item, read as the icon's value. */
  title?: string;
};

const ALERT_LABELS = ['alert', 'create alert'];

/** A mark with two states: bookmarks, favourites and alert bells. */
export function BookmarkIcon({
  isActive = false,
  isLoading = false,
  inactiveIconName = 'Tavrin/bookmark',
  activeIconName = 'Tavrin/bookmark2',
  size = 20,
  onPress,
  title = '',
  ...rest
}: BookmarkIconProps) {
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const handlePress = useHideNotification(onPress);
  const isAlert = ALERT_LABELS.includes(rest.accessibilityLabel ?? '');

  if (isOfflineMode) return null;
  if (isLoading) {
    return (
      <Animated.View style={[styles.loading, rest.containerStyle]}>
        <Loader size={size * 0.75} style={rest.style} />
      </Animated.View>
    );
  }
  return (
    <Icon
      accessibilityLabel="bookmark"
      accessibilityValue={{ text: title }}
      color={isActive ? colors.accent : colors.label}
      name={isActive ? activeIconName : inactiveIconName}
      onPress={handlePress}
      size={size}
      {...(isAlert ? { selected: isActive } : { checked: isActive })}
      {...rest}
    />
  );
}

const styles = StyleSheet.create({ loading: { alignItems: 'center', justifyContent: 'center' } });
