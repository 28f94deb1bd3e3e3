import { recoverFocus } from './lostFocus';

type Field = { focus: () => void };

let isTouched = false;

document.addEventListener(
  'pointerdown',
  ({ pointerType }) => (isTouched = pointerType === 'touch'),
  {
    capture: true,
  },
);

/**
 * Brings the keyboard back to a field that was left for a moment, or on to what it has led to. After
 * a touch, that would only open the keyboard on the screen.
 */
export function returnToField(field: Field | null): void {
  if (!isTouched) recoverFocus(() => field);
}
