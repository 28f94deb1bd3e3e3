import { Icon, type IconName } from '@/components/pictures/Icon';
import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

const icons = {
  Reset: 'FontAwesome/refresh',
  Back: 'FontAwesome5/arrow-left',
  Close: 'Tavrin/cross',
} satisfies Record<string, IconName>;

type MapToolButtonProps = {
  /** Chooses the icon, and is what a screen reader calls the button. */
  label: keyof typeof icons;
  onPress: () => void;
};

/** A button beside the title of a map tool's menu. */
export function MapToolButton({ label, onPress }: MapToolButtonProps) {
  const colors = useAppColors();

  return (
    <Icon
      accessibilityLabel={label}
      color={colors.label}
      hitSlop={metrics.hitSlopSmall}
      name={icons[label]}
      onPress={onPress}
      size={20}
    />
  );
}
