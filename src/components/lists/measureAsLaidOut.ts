/**
 * The list reads the heights of its rows from the screen, where all is smaller while a screen grows
 * into its place. What it reads then would stay, and rows would lie over each other. Takes a row, and
 * has the element that the list keeps around it give its size as it was laid out.
 */
export function measureAsLaidOut(row: HTMLElement | null) {
  const holder = row?.parentElement;
  // The list uses it again for other rows.
  if (!holder || Object.hasOwn(holder, 'getBoundingClientRect')) return;
  holder.getBoundingClientRect = () => {
    const rect = Element.prototype.getBoundingClientRect.call(holder);
    const scale = rect.width / holder.offsetWidth;
    // Layout widths are whole numbers, which is less than any growing screen is off.
    if (!(Math.abs(rect.width - holder.offsetWidth) > 1)) return rect;
    return new DOMRect(rect.x, rect.y, holder.offsetWidth, rect.height / scale);
  };
}
