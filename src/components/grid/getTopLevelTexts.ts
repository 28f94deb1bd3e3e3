import { parseDocument } from 'htmlparser2';

/**
 * What stands in a short HTML text outside its elements, one text for each node; an element counts
 * as an empty text.
 */
export const getTopLevelTexts = (html: string): string[] =>
  parseDocument(html).children.map((node) =>
    'data' in node && node.type === 'text' ? node.data : '',
  );
