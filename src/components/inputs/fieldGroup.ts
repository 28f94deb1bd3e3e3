import type { RefObject } from 'react';
import type { TextInput, View } from 'react-native';

/** The list of what a field suggests. A keyboard can go on into it without leaving the field. */
export type Suggestions = RefObject<View | null>;

type Options = {
  /** Selects the text when the field takes the focus. */
  selectsText: boolean;
  onLeave: () => void;
  suggestions?: Suggestions;
};

/** Props that connect a text field with the icons and the link beside it. */
export const getGroupProps = ({ selectsText, onLeave }: Options) => ({
  group: {},
  field: { selectTextOnFocus: selectsText, onBlur: onLeave },
});

/** Props of the list of suggestions. */
export const suggestionProps: object = {};

export const leaveGroup = (field: TextInput | null): void => field?.blur();
