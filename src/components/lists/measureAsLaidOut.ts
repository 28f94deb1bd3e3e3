/**
 * The list reads the heights of its rows from the screen, which are too small while a screen is
 * still growing to its full size. Kept heights would then make rows overlap. Takes a row, and makes
 * the element that the list has put around it return its size without the scaling.
 */
export function measureAsLaidOut(row: HTMLElement | null) {
  const holder = row?.parentElement;
  // The list reuses this element for other rows.
  if (!holder || Object.hasOwn(holder, 'getBoundingClientRect')) return;
  holder.getBoundingClientRect = () => {
    const rect = Element.prototype.getBoundingClientRect.call(holder);
    const scale = rect.width / holder.offsetWidth;
    // Layout widths are rounded, so a smaller difference does not mean that the screen is growing.
    if (!(Math.abs(rect.width - holder.offsetWidth) > 1)) return rect;
    return new DOMRect(rect.x, rect.y, holder.offsetWidth, rect.height / scale);
  };
}
