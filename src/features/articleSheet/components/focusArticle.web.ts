import type { FocusTarget } from '@/platform/accessibility/screenReader';
import { runOnNextFrame } from '@/platform/device/appLife';

/** Lets the arrow keys scroll the article that has come into view, and turn to its neighbours. */
export function focusArticle(article: FocusTarget): void {
  if (!(article instanceof HTMLElement)) return;
  article.tabIndex = -1;
  article.style.outline = 'none';
  // The article is still sliding into view.
  runOnNextFrame(() => article.focus({ preventScroll: true }));
}
