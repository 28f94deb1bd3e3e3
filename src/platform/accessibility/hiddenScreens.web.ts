import { findStop, followFocus, recoverFocus, STOPS } from './lostFocus';
import { appName } from '../device/device';

/**
 * Navigators hide covered screens from screen readers, but the Tab key still reaches into them.
 * Elements that `accessibilityProps` hides are left alone: they have a tab index, and must still
 * react to touches.
 */
const HIDDEN = 'div[aria-hidden="true"]:not([tabindex]):not(:empty)';

/** The element that had the focus in each hidden screen. */
const hidden = new WeakMap<HTMLElement, HTMLElement | null>();

/** The heading that has given the page its title, ready to take the focus. */
function findTitle(): HTMLElement | undefined {
  const headings = [...document.querySelectorAll<HTMLElement>('h1, [role="heading"]')];
  const heading = headings.find(
    (one) =>
      document.title === `${one.textContent} – ${appName}` &&
      !one.closest('[inert], [aria-hidden="true"]'),
  );
  if (!heading) return undefined;
  heading.tabIndex = -1;
  heading.style.outline = 'none';
  return heading;
}

/** The name of the screen that has replaced this one, or else its first element with a Tab stop. */
function findEntry(screen: HTMLElement): HTMLElement | undefined {
  const title = findTitle();
  if (title) return title;
  for (let level = screen.parentElement; level; level = level.parentElement) {
    const stop = findStop(level);
    if (stop) return stop;
  }
  return undefined;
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
  else if (left) recoverFocus(() => left && findEntry(left));
  else followFocus(changes);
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
    attributeFilter: ['aria-hidden', 'disabled'],
  });
  return () => observer.disconnect();
}
