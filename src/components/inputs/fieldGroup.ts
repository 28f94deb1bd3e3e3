import type { TextInput } from 'react-native';

type Options = {
  /** Selects the text when the field takes the focus. */
  selectsText: boolean;
  onLeave: () => void;
};

/** Props that connect a text field with the icons and the link beside it. */
export const getGroupProps = ({ selectsText, onLeave }: Options) => ({
  group: {},
  field: { selectTextOnFocus: selectsText, onBlur: onLeave },
});

export const leaveGroup = (field: TextInput | null): void => field?.blur();
