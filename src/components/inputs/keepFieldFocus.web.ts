import type { View } from 'react-native';

const keep = (event: MouseEvent) => {
  if (!(event.target instanceof HTMLInputElement)) event.preventDefault();
};

/** Give it to a view as its ref: a press on the icons beside a field leaves the field its focus. */
export const keepFieldFocus = (view: View | null): void => {
  // A browser takes the focus away before the press has ended, and with it the link under the finger.
  if (view instanceof HTMLElement) view.addEventListener('mousedown', keep);
};
