import type { View } from 'react-native';

import { findStop, focusWhenEnabled, recoverFocus } from './lostFocus';

const isField = (element: Element | null) => element?.matches('input, textarea, iframe') ?? false;

/** Whether a dialog that opens now would take the next letters from the field that has the focus. */
export const isTyping = () => isField(document.activeElement);

/** The siblings that were drawn before an element, and can be reached. */
function findBefore(element: Element): HTMLElement[] {
  const found: HTMLElement[] = [];
  for (
    let before = element.previousElementSibling;
    before;
    before = before.previousElementSibling
  ) {
    if (before instanceof HTMLElement && !before.inert) found.push(before);
  }
  return found;
}

/** Everything that was drawn before the dialog, and so lies below it. */
function findCovered(dialog: HTMLElement): HTMLElement[] {
  const covered: HTMLElement[] = [];
  for (let level: Element | null = dialog; level && level.id !== 'root';) {
    covered.push(...findBefore(level));
    level = level.parentElement;
  }
  return covered;
}

/**
 * Puts the screens below a cover out of reach, which has nothing to press itself. The result ends
 * that, and brings the focus back, or on to the screen that has come instead, unless a screen wants it
 * elsewhere.
 */
export function coverScreens(cover: View | null) {
  if (!(cover instanceof HTMLElement)) return () => {};
  const { activeElement: opener, body } = document;
  const { parentElement } = cover;
  const covered = findBefore(cover);
  covered.forEach((below) => (below.inert = true));

  return () => {
    covered.forEach((below) => (below.inert = false));
    // A field would bring the keyboard up again.
    if (!(opener instanceof HTMLElement) || opener === body || isField(opener)) return;
    recoverFocus(() => (opener.isConnected ? opener : parentElement && findStop(parentElement)));
  };
}

/**
 * The field of a dialog takes the focus, ready to be typed into; in a sheet the panel itself does.
 */
function focusFirst(dialog: HTMLElement) {
  const field = dialog.matches('[role="dialog"]') && dialog.querySelector('input');
  if (field) {
    field.focus({ preventScroll: true });
    return;
  }
  const panel = dialog.querySelector<HTMLElement>('[role="dialog"]') ?? dialog;
  panel.tabIndex = -1;
  panel.style.outline = 'none';
  // A sheet is hidden until it begins to slide, which may take some frames.
  const focusPanel = () => {
    const isOver = !panel.isConnected || panel.closest('[inert]') !== null;
    if (isOver || panel.contains(document.activeElement)) return;
    panel.focus({ preventScroll: true });
    requestAnimationFrame(focusPanel);
  };
  requestAnimationFrame(focusPanel);
}

/**
 * Keeps the keyboard and the browser's screen reader inside a dialog while it is open: give the
 * result to the dialog's outermost view as its `ref`.
 */
export function createFocusHold() {
  let dialog: HTMLElement | null = null;
  let covered: HTMLElement[] = [];
  let opener: Element | null = null;

  const take = (element: HTMLElement) => {
    dialog = element;
    opener = document.activeElement;
    if (!element.contains(opener)) focusFirst(element);
    covered = findCovered(element);
    covered.forEach((below) => (below.inert = true));
  };

  const release = () => {
    covered.forEach((below) => (below.inert = false));
    covered = [];
    const { activeElement, body } = document;
    const isFocusLost = activeElement === body || dialog?.contains(activeElement);
    dialog = null;
    // A field would bring the keyboard up again.
    if (isFocusLost && opener instanceof HTMLElement && !isField(opener)) {
      // What the dialog was for may still be under way, such as a save.
      focusWhenEnabled(opener);
    }
  };

  return (view: View | null) => {
    if (view instanceof HTMLElement) take(view);
    else release();
  };
}
