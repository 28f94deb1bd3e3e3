import { isDoublePress, type Press } from './doublePress';

const pressable = 'button, a, input, [tabindex]';

const findPressed = ({ target }: Event) =>
  target instanceof Element ? target.closest(pressable) : null;

const toPress = ({ clientX: pageX, clientY: pageY, timeStamp: timestamp }: MouseEvent): Press => ({
  pageX,
  pageY,
  timestamp,
});

/** In pixels: a finger that has moved farther has slid off what it pressed. */
const MOST_SLIDE = 10;

/**
 * Where a click belongs if what was pressed is no longer under the finger: to the pressed element,
 * or nowhere if that is gone. Undefined if the click is where it should be.
 */
function findMoved(event: MouseEvent, { pressed, pageX, pageY }: Press & { pressed: Element }) {
  const { clientX, clientY, target } = event;
  if (Math.hypot(clientX - pageX, clientY - pageY) > MOST_SLIDE) return undefined;
  if (target instanceof Node && pressed.contains(target)) return undefined;
  // The same button, made anew, is as good.
  if (!pressed.isConnected) return findPressed(event)?.isEqualNode(pressed) ? undefined : null;
  const { left, right, top, bottom } = pressed.getBoundingClientRect();
  const isThere = clientX >= left && clientX <= right && clientY >= top && clientY <= bottom;
  // Then something has been laid over it.
  return isThere ? undefined : pressed;
}

/**
 * Makes every click act on what was pressed, although the document has changed in between:
 *
 * - If a list has moved since the finger went down, the click follows the row that was pressed.
 * - The second half of a double press is ignored if it would hit something else than the first.
 * - A key that is held presses once.
 */
export function guardClicks(): void {
  let last: (Press & { pressed: Element | null }) | undefined;
  let down: (Press & { pressed: Element }) | undefined;

  function isSecond({ detail, pointerType }: PointerEvent, press: Press) {
    // A browser counts the clicks itself, even if another element has taken the place of the first
    // one. The web view of a phone may count every tap as the first.
    if (detail !== 1 || pointerType === 'mouse') return detail > 1;
    return last !== undefined && isDoublePress(last, press);
  }

  const stop = (event: Event) => {
    event.preventDefault();
    event.stopPropagation();
  };

  document.addEventListener(
    'pointerdown',
    (event) => {
      const pressed = findPressed(event);
      down = pressed ? { ...toPress(event), pressed } : undefined;
    },
    { capture: true },
  );
  document.addEventListener('pointercancel', () => (down = undefined), { capture: true });

  document.addEventListener(
    'click',
    (event) => {
      const moved = down && event.detail > 0 ? findMoved(event, down) : undefined;
      down = undefined;
      if (moved !== undefined) {
        stop(event);
        moved?.dispatchEvent(new PointerEvent('click', event));
        return;
      }

      const press = toPress(event);
      const pressed = findPressed(event);
      if (isSecond(event, press) && pressed !== last?.pressed) {
        stop(event);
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
      stop(event);
    },
    { capture: true },
  );
}
