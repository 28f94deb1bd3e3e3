import { isIOS } from '@/platform/device';
import { type FocusTarget, focusScreenReader } from '@/platform/screenReader';

/** Has the screen reader begin with the article that has come into view. */
export function focusArticle(article: FocusTarget): void {
  if (isIOS) focusScreenReader(article);
}
