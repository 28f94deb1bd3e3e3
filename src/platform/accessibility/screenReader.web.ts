import type { FocusTarget } from './screenReader';

// A browser keeps this to itself. All that a screen reader needs is in the page anyway.
export const isScreenReaderEnabled = async (): Promise<boolean> =>
  globalThis.__device?.screenReader ?? false;

/** Tells each time a screen reader is switched on or off; gives the unsubscribe function. */
export function subscribeScreenReader(_listener: (isEnabled: boolean) => void): () => void {
  return () => {};
}

/** Moves the screen reader's focus to the element. */
export function focusScreenReader(target: FocusTarget): void {
  if (!(target instanceof HTMLElement)) return;
  if (!target.hasAttribute('tabindex')) target.tabIndex = -1;
  if (document.activeElement !== target) target.focus();
  // It has been moved along with its focus, and its list places it in the next frame.
  else requestAnimationFrame(() => target.scrollIntoView({ block: 'nearest' }));
}

let region: HTMLElement | undefined;

/** Has the screen reader read a text. */
export function announce(text: string): void {
  if (!region) {
    region = document.createElement('div');
    region.setAttribute('aria-live', 'polite');
    Object.assign(region.style, {
      position: 'fixed',
      width: '1px',
      height: '1px',
      overflow: 'hidden',
      clipPath: 'inset(50%)',
    });
    document.body.append(region);
  }
  region.textContent = text;
}
