/** Anything that takes the focus: an element of the page, or the handle of a field. */
export type Target = { focus: (options?: FocusOptions) => void };

/** No fields: a user who has left one would be back in it. */
export const STOPS = '[tabindex="0"], button:not([tabindex])';
export const STOPS_AND_FIELDS = `${STOPS}, input, textarea, iframe`;
/** A screen may take some frames to show. */
const MAX_FRAMES = 60;
const MAX_VISITS = 8;

/** The elements that have had the focus, the latest last. */
let visits: HTMLElement[] = [];
/** Where the focus is, or was when its element went away. */
let latest: HTMLElement | null = null;
let frame = 0;
/** Where a screen itself wants the lost focus, which comes before all that is found here. */
let wanted: Target | null = null;
/** After a touch, a field that gets the focus would open the keyboard on the screen. */
let isTouched = false;

const canTakeFocus = (element: HTMLElement) =>
  element.isConnected && element.matches(STOPS) && !element.closest('[inert]');

export const findStop = (level: ParentNode): HTMLElement | undefined =>
  [...level.querySelectorAll<HTMLElement>(STOPS)].find((stop) => !stop.closest('[inert]'));

/** The first element with a Tab stop behind this one, outside of it. */
export const findStopAfter = (element: Element, stops = STOPS): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>(stops)].find(
    (stop) =>
      !stop.closest('[inert]') &&
      !element.contains(stop) &&
      element.compareDocumentPosition(stop) & Node.DOCUMENT_POSITION_FOLLOWING,
  );

function isFocusLost() {
  const { activeElement, body } = document;
  return activeElement === body || Boolean(activeElement?.matches(':disabled, [inert] *'));
}

/**
 * Gives the focus to what `find` returns, as soon as that can take it, unless something has it.
 * `find` hears how often it was asked before.
 */
export function recoverFocus(
  find: (attempt: number) => Target | null | undefined,
  framesLeft = MAX_FRAMES,
) {
  cancelAnimationFrame(frame);
  frame = requestAnimationFrame(() => {
    if (isFocusLost() && framesLeft > 0) {
      (wanted ?? find(MAX_FRAMES - framesLeft))?.focus({ preventScroll: true });
      recoverFocus(find, framesLeft - 1);
    } else wanted = null;
  });
}

/**
 * Brings the keyboard back to a field that was left for a moment, or on to what it has led to. On a
 * page that nobody has used yet, the focus stays where the browser has it.
 */
export function returnToField(field: Target | null): void {
  if (isTouched || visits.length === 0) return;
  wanted = field;
  recoverFocus(() => field);
}

/**
 * Brings the focus back to what is drawn behind an element only after the Tab key has left it, for
 * as long as the focus stays where that key has led.
 */
export function followInto(element: Element, focused?: Element | null, framesLeft = MAX_FRAMES) {
  requestAnimationFrame(() => {
    const hasMovedOn = focused !== undefined && focused !== document.activeElement;
    if (hasMovedOn || !element.isConnected || element.closest('[inert]')) return;
    findStopAfter(element, STOPS_AND_FIELDS)?.focus();
    if (framesLeft > 0) followInto(element, document.activeElement, framesLeft - 1);
  });
}

/** What has had the focus last in this part of the page, and can take it again. */
export const findVisited = (around: Node): HTMLElement | undefined =>
  visits.findLast((visit) => canTakeFocus(visit) && around.contains(visit));

/** The same control in the row behind or before the one with which this element was removed. */
const findInNeighbour = (
  { dataset: { testid } }: HTMLElement,
  { nextSibling, previousSibling }: MutationRecord,
) =>
  [nextSibling, previousSibling]
    .flatMap((row) =>
      row instanceof HTMLElement ? [...row.querySelectorAll<HTMLElement>(STOPS)] : [],
    )
    .find((stop) => testid && stop.dataset.testid === testid && canTakeFocus(stop));

/**
 * What goes on where an element was removed: its neighbour's, what was used there before, or else
 * what is there now.
 */
function findNear(element: HTMLElement, removal: MutationRecord): HTMLElement | undefined {
  const neighbour = findInNeighbour(element, removal);
  if (neighbour) return neighbour;
  for (let level: Node | null = removal.target; level; level = level.parentNode) {
    const found =
      findVisited(level) ?? (level instanceof HTMLElement ? findStop(level) : undefined);
    if (found) return found;
  }
  return undefined;
}

/** How this element was removed, if it was. */
const findRemoval = (element: HTMLElement, changes: readonly MutationRecord[]) =>
  changes.findLast(({ removedNodes }) => [...removedNodes].some((node) => node.contains(element)));

/** What has the focus in a part of the page, or had it until it was removed by these changes. */
export function findFocused(
  part: HTMLElement,
  changes: readonly MutationRecord[],
): HTMLElement | undefined {
  const { activeElement } = document;
  if (activeElement instanceof HTMLElement && part.contains(activeElement)) return activeElement;
  const removal = latest && isFocusLost() && findRemoval(latest, changes);
  return latest && removal && part.contains(removal.target) ? latest : undefined;
}

/** Gives the focus to an element, and if that is disabled, as soon as it can take it. */
export function focusWhenEnabled(element: HTMLElement) {
  element.focus({ preventScroll: true });
  if (!element.isConnected || !element.matches(':disabled') || element.closest('[inert]')) return;
  latest = element;
  wanted = null;
  // Nothing else takes the focus meanwhile.
  cancelAnimationFrame(frame);
}

/** Moves the focus on when its element has been removed, and back when that works again. */
export function followFocus(changes: readonly MutationRecord[]) {
  const element = latest;
  if (!element || !isFocusLost()) return;
  if (element.isConnected) {
    const isBack = changes.some(({ target }) => target === element && canTakeFocus(element));
    if (isBack) recoverFocus(() => element);
    return;
  }
  const removal = findRemoval(element, changes);
  if (!removal) return;
  latest = null;
  recoverFocus(() => findNear(element, removal));
}

function handleFocus({ target }: FocusEvent) {
  if (!(target instanceof HTMLElement)) return;
  latest = target;
  visits = [...visits.filter((visit) => visit !== target && visit.isConnected), target];
  visits = visits.slice(-MAX_VISITS);
}

function handleKey({ key }: KeyboardEvent) {
  // It leaves the element, which may go away for that very reason.
  if (key === 'Tab') latest = null;
}

function handleBlur({ target, relatedTarget }: FocusEvent) {
  if (relatedTarget || !(target instanceof HTMLElement)) return;
  // Whoever leaves an element that is still there wants to have left it.
  setTimeout(() => {
    if (latest === target && target.isConnected && !target.matches(':disabled')) latest = null;
  });
}

document.addEventListener(
  'pointerdown',
  ({ pointerType }) => (isTouched = pointerType === 'touch'),
  { capture: true },
);
document.addEventListener('keydown', handleKey, { capture: true });
document.addEventListener('focusin', handleFocus);
document.addEventListener('focusout', handleBlur);
