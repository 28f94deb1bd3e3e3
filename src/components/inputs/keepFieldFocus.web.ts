import type { View } from 'react-native';

const keep = (event: MouseEvent) => {
  if (!(event.target instanceof HTMLInputElement)) event.preventDefault();
};

/**
 * Pass it as the `ref` of the icons beside a text field, so that the field keeps its focus when
 * they are pressed.
 */
export const keepFieldFocus = (view: View | null): void => {
  // A browser moves the focus before the press has ended, and the pressed link would disappear with
  // it.
  if (view instanceof HTMLElement) view.addEventListener('mousedown', keep);
};
