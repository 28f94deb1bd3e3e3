/**
 * Navigators hide covered screens from screen readers, but the Tab key still reaches into them.
 * Elements that `accessibilityProps` hides are left alone: they have a tab index, and must still
 * react to touches.
 */
const HIDDEN = 'div[aria-hidden="true"]:not([tabindex]):not(:empty)';
/** No fields: they would bring up the keyboard. */
const STOPS = '[tabindex="0"], button:not([tabindex])';
/** A screen may take some frames to show. */
const MAX_FRAMES = 60;

/** The element that had the focus in each hidden screen. */
const hidden = new WeakMap<HTMLElement, HTMLElement | null>();

function isFocusLost() {
  const { activeElement, body } = document;
  return activeElement === body || Boolean(activeElement?.matches(':disabled, [inert] *'));
}

/** The first element with a Tab stop on the screen that has replaced this one. */
function findNearestStop(screen: HTMLElement): HTMLElement | undefined {
  for (let level = screen.parentElement; level; level = level.parentElement) {
    const stops = [...level.querySelectorAll<HTMLElement>(STOPS)];
    const stop = stops.find((one) => !one.closest('[inert]'));
    if (stop) return stop;
  }
  return undefined;
}

let frame = 0;

function recoverFocus(find: () => HTMLElement | undefined, framesLeft = MAX_FRAMES) {
  cancelAnimationFrame(frame);
  frame = requestAnimationFrame(() => {
    if (!isFocusLost()) return;
    find()?.focus({ preventScroll: true });
    if (framesLeft > 0) recoverFocus(find, framesLeft - 1);
  });
}

function handleChanges(changes: MutationRecord[]) {
  let left: HTMLElement | undefined;
  let returnTo: HTMLElement | undefined;

  const update = (element: Node) => {
    if (!(element instanceof HTMLElement)) return;
    const isHidden = element.matches(HIDDEN);
    if (isHidden === hidden.has(element)) return;
    if (isHidden) {
      const { activeElement } = document;
      const hasFocus = activeElement instanceof HTMLElement && element.contains(activeElement);
      hidden.set(element, hasFocus && activeElement.matches(STOPS) ? activeElement : null);
      if (hasFocus) left = element;
    } else {
      returnTo = hidden.get(element) ?? returnTo;
      hidden.delete(element);
    }
    element.inert = isHidden;
  };

  for (const { target, addedNodes } of changes) {
    update(target);
    for (const added of addedNodes) {
      update(added);
      if (added instanceof HTMLElement) added.querySelectorAll(HIDDEN).forEach(update);
    }
  }
  if (returnTo?.isConnected) recoverFocus(() => returnTo);
  else if (left) recoverFocus(() => left && findNearestStop(left));
}

/**
 * Keeps the keyboard out of hidden screens: the focus moves on to the next screen, and on the way
 * back to where it was. Returns a function that stops it.
 */
export function watchHiddenScreens(): () => void {
  const observer = new MutationObserver(handleChanges);
  observer.observe(document.body, {
    subtree: true,
    childList: true,
    attributeFilter: ['aria-hidden'],
  });
  return () => observer.disconnect();
}
