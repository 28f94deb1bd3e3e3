import { useAppColors } from '@/hooks/useAppColors';

import { MarkIcon, type MarkIconProps } from './MarkIcon';

/** A favourite mark, which also shows in offline mode. */
export function FavoriteIcon({
  isActive = false,
  activeIconName = 'Tavrin/favorite2',
  inactiveIconName = 'Tavrin/favorite',
  ...rest
}: MarkIconProps) {
  const colors = useAppColors();

  return (
    <MarkIcon
      accessibilityLabel="bookmark button"
      activeIconName={activeIconName}
      checked={isActive}
      color={isActive ? colors.accent : colors.link}
      inactiveIconName={inactiveIconName}
      isActive={isActive}
      {...rest}
    />
  );
}
