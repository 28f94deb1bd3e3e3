import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { metrics } from '@/theme/metrics';

import { ActionButton, type ActionButtonProps } from './ActionButton';

/** A button whose press may be given something by the dialog that shows it. */
export type DialogAction<Arguments extends unknown[] = [], Result = void> = Omit<
  ActionButtonProps,
  'onPress'
> & {
  onPress?: (...args: Arguments) => Result;
  /** True makes the button follow the list's own `disabled`; otherwise it is always enabled. */
  disabled?: boolean;
};

export type ActionButtonListProps<Action extends DialogAction<never, unknown>> = {
  actions?: readonly Action[];
  /** Makes the handler of a button from the `onPress` of its action. */
  handleOnPressCreator: (onPress: Action['onPress']) => () => void;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The row of buttons at the foot of a dialog. */
export function ActionButtonList<Action extends DialogAction<never, unknown>>({
  actions = [],
  handleOnPressCreator,
  disabled = false,
  containerStyle,
}: ActionButtonListProps<Action>) {
  if (actions.length === 0) return null;

  return (
    <View style={[styles.row, containerStyle]}>
      {actions.map((action) => (
        <ActionButton
          {...action}
          key={action.testId ?? action.title}
          disabled={action.disabled === true && disabled}
          onPress={handleOnPressCreator(action.onPress)}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: metrics.gridStep,
    marginTop: 2 * metrics.gridStep,
  },
});
