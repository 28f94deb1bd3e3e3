const pressable = 'button, a, input, [tabindex]';

let last: Element | null = null;

// The browser counts the clicks of a double press, even if another element has taken the place of
// the first one.
document.addEventListener(
  'click',
  (event) => {
    const pressed = event.target instanceof Element ? event.target.closest(pressable) : null;
    if (event.detail > 1 && pressed !== last) {
      event.preventDefault();
      event.stopPropagation();
      return;
    }
    last = pressed;
  },
  { capture: true },
);

/** Props for the root of the app; in a browser the listener above catches such presses. */
export const pressGuard = {};
