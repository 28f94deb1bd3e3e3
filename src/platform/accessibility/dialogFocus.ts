import type { View } from 'react-native';

/** Phones keep their readers inside a dialog by what its views say of themselves. */
export const createFocusHold = () => (_dialog: View | null) => {};
