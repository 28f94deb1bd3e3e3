import { Touchable, type TouchableProps } from './Touchable';

export type PanelViewProps = TouchableProps & {
  disabled?: boolean;
  /** Accepted for the cards that pass it: a panel shrinks under the finger and does not dim. */
  activeOpacity?: number;
};

/** The container of a card, a grid frame or a menu entry; pressable when given a handler. */
export function PanelView({ disabled, onPress, ...rest }: PanelViewProps) {
  return <Touchable {...rest} onPress={disabled ? undefined : onPress} />;
}
