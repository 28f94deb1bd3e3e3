import { parseDocument } from 'htmlparser2';

/**
 * The texts of a short HTML document that are outside of its elements, one for each node; an
 * element counts as an empty text.
 */
export const getTopLevelTexts = (html: string): string[] =>
  parseDocument(html).children.map((node) =>
    'data' in node && node.type === 'text' ? node.data : '',
  );
