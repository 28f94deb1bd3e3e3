import type { NewsSearchItem } from '@/records/articles/types';
import { shortenHtml } from '@/utils/shortenHtml';
import { cutText } from '@/utils/texts';

const BODY_LENGTH = 103;

/** Shortens a text to the given length, including the three dots. */
export const transformHeadline = (text = '', length = 80): string =>
  text.length > length ? `${cutText(text, length - 3)}...` : text;

/** The key pages of an item, such as "RP0004", and their number. */
export function getItemSymbols({ ServiceLine = [], PageNumber = [] }: NewsSearchItem) {
  const pages = ServiceLine.map((line, index) => `${line}${PageNumber[index] ?? ''}`);
  return { symbols: pages.join(', '), symbolsLength: pages.length };
}

export function getWrittenContentSummary(item: NewsSearchItem, hideContent = false) {
  if (hideContent) return null;
  const summary = item.Summary || item.LeadText;
  if (summary) return summary;
  return item.BodyText
    ? shortenHtml(item.BodyText, (text) => transformHeadline(text, BODY_LENGTH))
    : (item.Content ?? null);
}
