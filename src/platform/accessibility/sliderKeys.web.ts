import type { KeyboardEvent } from 'react';

const steps: Record<string, 1 | -1> = { ArrowRight: 1, ArrowUp: 1, ArrowLeft: -1, ArrowDown: -1 };

/** Lets a keyboard move a slider; spread it onto the handle. */
export const sliderKeys = (onStep: (by: 1 | -1) => void): object => ({
  tabIndex: 0,
  onKeyDown(event: KeyboardEvent) {
    const by = steps[event.key];
    if (!by) return;
    event.preventDefault();
    onStep(by);
  },
});
