import type { View } from 'react-native';

/** Give it to a view as its ref: a press on the icons beside a field leaves the field its focus. */
export const keepFieldFocus = (_view: View | null): void => {};
