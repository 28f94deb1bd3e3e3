import type { View } from 'react-native';

/**
 * Pass it as the `ref` of the icons beside a text field, so that the field keeps its focus when
 * they are pressed.
 */
export const keepFieldFocus = (_view: View | null): void => {};
