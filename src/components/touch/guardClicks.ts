import { isDoublePress, type Press } from './doublePress';

const pressable = 'button, a, input, [tabindex]';

/**
 * Ignores the second half of a double press if it would hit something else than the first, because
 * the document has changed in between.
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
      const { target, clientX: pageX, clientY: pageY, timeStamp: timestamp } = event;
      const press = { pageX, pageY, timestamp };
      const pressed = target instanceof Element ? target.closest(pressable) : null;
      if (isSecond(event, press) && pressed !== last?.pressed) {
        event.preventDefault();
        event.stopPropagation();
        return;
      }
      last = { ...press, pressed };
    },
    { capture: true },
  );
}
