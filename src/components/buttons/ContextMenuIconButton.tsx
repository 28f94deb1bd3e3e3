import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

import { Icon } from '../pictures/Icon';

type ContextMenuIconButtonProps = {
  /** The button is only shown with it. */
  handleContextPress?: () => void;
  /** The name of its row, for screen readers. */
  name: string;
};

/** Opens the menu of a list's row. */
export function ContextMenuIconButton({ handleContextPress, name }: ContextMenuIconButtonProps) {
  const colors = useAppColors();
  if (!handleContextPress) return null;

  return (
    <Icon
      accessibilityLabel="actions"
      accessibilityValue={{ text: name }}
      color={colors.label}
      hitSlop={metrics.hitSlopExtraSmall}
      name="Tavrin/context_fill_icon"
      onPress={handleContextPress}
      size={20}
      testId="context-menu"
    />
  );
}
