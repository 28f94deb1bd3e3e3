import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';

import { MarkIcon, type MarkIconProps } from './MarkIcon';

export type BookmarkIconProps = MarkIconProps & {
  /** Name of the marked item, read as the icon's value. */
  title?: string;
};

const ALERT_LABELS = ['alert', 'create alert'];

/** A mark with two states: bookmarks, favourites and alert bells. */
export function BookmarkIcon({
  isActive = false,
  activeIconName = 'Tavrin/bookmark2',
  inactiveIconName = 'Tavrin/bookmark',
  title = '',
  ...rest
}: BookmarkIconProps) {
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const isAlert = ALERT_LABELS.includes(rest.accessibilityLabel ?? '');

  if (isOfflineMode) return null;
  return (
    <MarkIcon
      accessibilityLabel="bookmark"
      accessibilityValue={{ text: title }}
      activeIconName={activeIconName}
      color={isActive ? colors.accent : colors.label}
      inactiveIconName={inactiveIconName}
      isActive={isActive}
      {...(isAlert ? { selected: isActive } : { checked: isActive })}
      {...rest}
    />
  );
}
