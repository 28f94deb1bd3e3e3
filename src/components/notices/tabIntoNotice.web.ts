import type { View } from 'react-native';

type Stay = { hold: () => void; letGo: () => void };

/**
 * Makes the buttons of a notice the next stops of the Tab key, and keeps the notice for as long as
 * one of them has the focus. Returns a function that ends this.
 */
export function tabIntoNotice(notice: View | null, { hold, letGo }: Stay) {
  if (!(notice instanceof HTMLElement)) return undefined;
  /** What had the focus before. */
  let origin: HTMLElement | undefined;

  const handleKey = (event: KeyboardEvent) => {
    if (event.key !== 'Tab') return;
    const { activeElement } = document;
    const stops = [...notice.querySelectorAll<HTMLElement>('[tabindex="0"], button, a[href]')];
    const [first] = stops;
    const place = stops.findIndex((stop) => stop === activeElement);
    if (place < 0) {
      if (origin || event.shiftKey || !first) return;
      origin = activeElement instanceof HTMLElement ? activeElement : notice;
      event.preventDefault();
      first.focus({ preventScroll: true });
    } else if (event.shiftKey ? place === 0 : place === stops.length - 1) {
      // Forwards, the browser goes on from there by itself.
      if (event.shiftKey) event.preventDefault();
      origin?.focus({ preventScroll: true });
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
