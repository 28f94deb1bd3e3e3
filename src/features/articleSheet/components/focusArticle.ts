import { type FocusTarget, focusScreenReader } from '@/platform/accessibility/screenReader';
import { isIOS } from '@/platform/device/device';

/** Moves the screen reader's focus to the article that has come into view. */
export function focusArticle(article: FocusTarget): void {
  if (isIOS) focusScreenReader(article);
}
