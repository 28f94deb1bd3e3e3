import type { KeyboardEvent } from 'react';

/** Lets a keyboard move a row; spread it onto the row's handle. */
export const moveKeys = (onMove: (by: 1 | -1) => void): object => ({
  'aria-keyshortcuts': 'ArrowUp ArrowDown',
  // Ahead of the handle itself, for which a held key would be a long press.
  onKeyDownCapture(event: KeyboardEvent) {
    if (event.key === 'Tab') return;
    event.stopPropagation();
    if (event.key !== 'ArrowUp' && event.key !== 'ArrowDown') return;
    event.preventDefault();
    onMove(event.key === 'ArrowUp' ? -1 : 1);
  },
});
