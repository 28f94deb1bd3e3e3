import DOMPurify from 'dompurify';

import { keepPrices } from '@/utils/keepPrices';

/**
 * HTML from outside may only be read. Form elements could ask for a password, and a style sheet
 * would affect the page around it.
 */
const FORBID_TAGS = ['form', 'input', 'button', 'select', 'textarea', 'dialog', 'style'];

/** Turns HTML from outside into safe nodes. Pages must not insert it in any other way. */
export const sanitize = (html: string): DocumentFragment =>
  DOMPurify.sanitize(keepPrices(html), { RETURN_DOM_FRAGMENT: true, FORBID_TAGS }) ??
  new DocumentFragment();
