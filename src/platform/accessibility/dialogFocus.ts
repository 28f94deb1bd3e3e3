import type { View } from 'react-native';

/** On phones the accessibility properties of a dialog keep the screen reader inside it. */
export const createFocusHold = () => (_dialog: View | null) => {};
