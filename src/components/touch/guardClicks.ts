import { isDoublePress, type Press } from './doublePress';

const pressable = 'button, a, input, [tabindex]';

const findPressed = ({ target }: Event) =>
  target instanceof Element ? target.closest(pressable) : null;

/**
 * Ignores the second half of a double press if it would hit something else than the first, because
 * the document has changed in between. A key that is held presses once, too.
 */
export function guardClicks(): void {
  let last: (Press & { pressed: Element | null }) | undefined;

  function isSecond({ detail, pointerType }: PointerEvent, press: Press) {
    // A browser counts the clicks itself, even if another element has taken the place of the first
    // one. The web view of a phone may count every tap as the first.
    if (detail !== 1 || pointerType === 'mouse') return detail > 1;
    return last !== undefined && isDoublePress(last, press);
  }

  document.addEventListener(
    'click',
    (event) => {
      const { clientX: pageX, clientY: pageY, timeStamp: timestamp } = event;
      const press = { pageX, pageY, timestamp };
      const pressed = findPressed(event);
      if (isSecond(event, press) && pressed !== last?.pressed) {
        event.preventDefault();
        event.stopPropagation();
        return;
      }
      last = { ...press, pressed };
    },
    { capture: true },
  );

  document.addEventListener(
    'mousedown',
    (event) => {
      // It would mark a word of the text that is there now.
      if (event.detail > 1 && findPressed(event) !== last?.pressed) event.preventDefault();
    },
    { capture: true },
  );

  document.addEventListener(
    'keydown',
    (event) => {
      if (event.key !== 'Enter' || !event.repeat || event.target instanceof HTMLTextAreaElement)
        return;
      event.preventDefault();
      event.stopPropagation();
    },
    { capture: true },
  );
}
