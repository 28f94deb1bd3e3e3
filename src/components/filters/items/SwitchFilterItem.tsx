import { useAppColors } from '@/hooks/useAppColors';
import { metrics } from '@/theme/metrics';

import { Icon } from '../../pictures/Icon';
import { LineItem, type LineItemProps } from '../../rows/LineItem';

export type SwitchFilterItemProps = Omit<LineItemProps, 'onPress'> & {
  isSelected?: boolean;
  onToggle?: (isSelected: boolean) => void;
};

/** A row that is on or off; its owner holds the state. */
export function SwitchFilterItem({ isSelected = false, onToggle, ...rest }: SwitchFilterItemProps) {
  const colors = useAppColors();
  const toggle = () => onToggle?.(!isSelected);

  return (
    <LineItem
      {...rest}
      accessibilityRole="togglebutton"
      onPress={toggle}
      renderRight={() => (
        <Icon
          accessibilityElementsHidden
          color={isSelected ? colors.link : colors.label}
          containerStyle={{ marginRight: 2 * metrics.gridStep }}
          importantForAccessibility="no"
          name={isSelected ? 'Tavrin/switch_on' : 'Tavrin/switch_off'}
          onPress={toggle}
          size={26}
        />
      )}
      selection={isSelected ? 'selected' : 'unselected'}
    />
  );
}
