import DOMPurify from 'dompurify';

/**
 * Markup from outside is there to be read. It asks for nothing, least of all for a password, and
 * has no style sheet, which would reach the page around it.
 */
const FORBID_TAGS = ['form', 'input', 'button', 'select', 'textarea', 'dialog', 'style'];

/** Markup from outside as nodes that can enter a page. No other way leads in. */
export const sanitize = (html: string): DocumentFragment =>
  DOMPurify.sanitize(html, { RETURN_DOM_FRAGMENT: true, FORBID_TAGS }) ?? new DocumentFragment();
