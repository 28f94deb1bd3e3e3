import { Keyboard, type View } from 'react-native';

/** On phones the accessibility properties of a dialog keep the screen reader inside it. */
export const createFocusHold = () => (_dialog: View | null) => {};

/** On phones the accessibility properties of a cover do this. */
export const coverScreens = (_cover: View | null) => () => {};

/** Whether a dialog that opens now would come over a field in which somebody types. */
export const isTyping = () => Keyboard.isVisible();
