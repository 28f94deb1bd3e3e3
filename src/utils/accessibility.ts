import {
  type FocusTarget,
  focusScreenReader,
  isScreenReaderEnabled,
} from '@/platform/accessibility/screenReader';
import { getOwn } from '@/utils/getOwn';

/** Moves the screen reader's focus to a mounted element, once pending updates have been drawn. */
export async function setAccessibilityFocusOnElement(
  element: FocusTarget | null | undefined,
  delay = 1500,
): Promise<void> {
  if (!element || !(await isScreenReaderEnabled())) return;
  setTimeout(() => focusScreenReader(element), delay);
}

const orderColors: Record<string, string | undefined> = { Bid: 'in red', Offer: 'in Green' };

/** What a screen reader says of an order type, whose side the screen shows by colour. */
export const getOrderTypeContentDesc = (type: string): string =>
  `${type} ${getOwn(orderColors, type) ?? 'in Green and red'}`;
