import { ActivityButtonTypes } from './ActivityButtonTypes';
import { Icon } from './Icon';

export type FilterButtonProps = {
  type?: ActivityButtonTypes;
  /** Also called while `isDisabled`, so that the screen can say why nothing happens. */
  onPress?: () => void;
  isActive?: boolean;
  /** Slot counted from the right edge. */
  position?: number;
  testId?: string;
  accessibilityLabel?: string;
  /** Dims the icon. */
  isDisabled?: boolean;
  isLoading?: boolean;
  /** Icon size. */
  size?: number;
  hideForAccessibility?: boolean;
  /** Moves the button clear of the notch in landscape. */
  addExtraPadding?: boolean;
};

/** The round button that floats over the lower right corner of a list. */
export function FilterButton({ onPress, testId }: FilterButtonProps) {
  return <Icon name="Tavrin/filter" onPress={onPress} testId={testId} />;
}
