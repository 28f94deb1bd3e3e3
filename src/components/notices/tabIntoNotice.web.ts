import type { View } from 'react-native';

import { findVisited } from '@/platform/accessibility/lostFocus';

type Stay = { hold: () => void; letGo: () => void };

/**
 * Makes the buttons of a notice the next stops of the Tab key, once, and keeps the notice for as
 * long as one of them has the focus. Returns a function that ends this.
 */
export function tabIntoNotice(notice: View | null, { hold, letGo }: Stay) {
  if (!(notice instanceof HTMLElement)) return undefined;
  let wasEntered = false;
  /** Where the reader was before. */
  let origin: HTMLElement | undefined;

  const handleKey = (event: KeyboardEvent) => {
    if (event.key !== 'Tab') return;
    const { activeElement } = document;
    const stops = [...notice.querySelectorAll<HTMLElement>('[tabindex="0"], button, a[href]')];
    const [first] = stops;
    const place = stops.findIndex((stop) => stop === activeElement);
    if (place < 0) {
      // A user who fills in a form goes on to its next field.
      if (wasEntered || event.shiftKey || !first || activeElement?.matches('input, textarea'))
        return;
      wasEntered = true;
      const isSomewhere = activeElement instanceof HTMLElement && activeElement !== document.body;
      origin = isSomewhere ? activeElement : findVisited(document);
      event.preventDefault();
      first.focus({ preventScroll: true });
    } else if (event.shiftKey ? place === 0 : place === stops.length - 1) {
      // Forwards, the browser goes on from there by itself.
      if (event.shiftKey && origin) event.preventDefault();
      origin?.focus({ preventScroll: true });
      // The notice is the last thing on the page, and whoever comes to its end would be sent back.
      for (const stop of stops) stop.tabIndex = -1;
    }
  };
  const handleBlur = ({ relatedTarget }: FocusEvent) => {
    if (!(relatedTarget instanceof Node && notice.contains(relatedTarget))) letGo();
  };

  document.addEventListener('keydown', handleKey, { capture: true });
  notice.addEventListener('focusin', hold);
  notice.addEventListener('focusout', handleBlur);
  return () => {
    document.removeEventListener('keydown', handleKey, { capture: true });
    notice.removeEventListener('focusin', hold);
    notice.removeEventListener('focusout', handleBlur);
    letGo();
  };
}
