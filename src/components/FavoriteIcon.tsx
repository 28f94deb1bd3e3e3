import { Animated, StyleSheet } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { useHideNotification } from '@/hooks/useHideNotification';

import type { BookmarkIconProps } from './BookmarkIcon';
import { Icon } from './Icon';
import { Loader } from './Loader';

export type FavoriteIconProps = Omit<BookmarkIconProps, 'title'>;

/** A favourite mark, which also shows in offline mode. */
export function FavoriteIcon({
  isActive = false,
  isLoading = false,
  inactiveIconName = 'Tavrin/favorite',
  activeIconName = 'Tavrin/favorite2',
  size = 20,
  onPress,
  ...rest
}: FavoriteIconProps) {
  const colors = useAppColors();
  const handlePress = useHideNotification(onPress);

  if (isLoading) {
    return (
      <Animated.View style={[styles.loading, rest.containerStyle]}>
        <Loader size={size * 0.75} style={rest.style} />
      </Animated.View>
    );
  }
  return (
    <Icon
      accessibilityLabel="bookmark button"
      checked={isActive}
      color={isActive ? colors.accent : colors.link}
      name={isActive ? activeIconName : inactiveIconName}
      onPress={handlePress}
      size={size}
      {...rest}
    />
  );
}

const styles = StyleSheet.create({ loading: { alignItems: 'center', justifyContent: 'center' } });
