const pressable = 'button, a, input, [tabindex]';

let last: Element | null = null;

// The browser counts the clicks of a double press, and goes on counting when something else has
// come into the place of what was pressed.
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

/** Props for the root of the app; in a browser the document takes such presses. */
export const pressGuard = {};
