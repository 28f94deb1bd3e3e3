import { findFocused, findStop, followFocus, recoverFocus, STOPS, type Target } from './lostFocus';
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

/** A screen gets its title some frames after it is there. */
const TITLE_ATTEMPTS = 10;

/** The name of the screen that has replaced this one, or else its first element with a Tab stop. */
function findEntry(screen: HTMLElement, attempt: number): HTMLElement | undefined {
  const title = findTitle();
  if (title || attempt < TITLE_ATTEMPTS) return title;
  for (let level = screen.parentElement; level; level = level.parentElement) {
    const stop = findStop(level);
    if (stop) return stop;
  }
  return undefined;
}

const getName = (stop: HTMLElement) => stop.getAttribute('aria-label') ?? stop.textContent;

/** What had the focus in this screen, or what has its name if the screen was drawn anew. */
function findAgain(screen: HTMLElement, stop: HTMLElement): Target | undefined {
  if (stop.isConnected) return stop;
  const stops = [...screen.querySelectorAll<HTMLElement>(STOPS)];
  const same = stops.find((other) => getName(other) === getName(stop));
  // The new screen begins at its top.
  return same && { focus: () => same.focus() };
}

function handleChanges(changes: MutationRecord[]) {
  let left: HTMLElement | undefined;
  let findBack: ((attempt: number) => Target | undefined) | undefined;

  const update = (element: Node) => {
    if (!(element instanceof HTMLElement)) return;
    const isHidden = element.matches(HIDDEN);
    if (isHidden === hidden.has(element)) return;
    if (isHidden) {
      const focused = findFocused(element, changes);
      hidden.set(element, focused?.matches(STOPS) ? focused : null);
      if (focused) left = element;
    } else {
      const stop = hidden.get(element);
      if (stop) findBack = (attempt) => findAgain(element, stop) ?? findEntry(element, attempt);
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
  if (findBack) recoverFocus(findBack);
  else if (left) recoverFocus((attempt) => left && findEntry(left, attempt));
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
