import { Text } from './Text';

export type FilterBottomButtonProps = {
  title?: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Draws two buttons in place of one; they need `btn1Press`. */
  showMultipleBtn?: boolean;
  btn1Text?: string;
  btn1Press?: () => void;
  btn1Disabled?: boolean;
  btn2Text?: string;
  btn2Press?: () => void;
  btn2Disabled?: boolean;
};

/** The action bar at the foot of filter and selection sheets. */
export function FilterBottomButton({ title, onPress, disabled }: FilterBottomButtonProps) {
  return (
    <Text disabled={disabled} onPress={onPress}>
      {title}
    </Text>
  );
}
