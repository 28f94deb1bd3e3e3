/** A piece of a text: plain, or a web address that can be opened. */
export type TextSegment = { text: string; link?: undefined } | { link: string; text?: undefined };

/** Splits a text at its web links. A link ends at the next blank. */
export function getTextWithLinks(text: string | null | undefined): TextSegment[] {
  if (!text) return [];
  return text.split(/(https?:\/\/\S*)/).flatMap((part, index): TextSegment[] => {
    if (!part) return [];
    return [index % 2 === 1 ? { link: part } : { text: part }];
  });
}
