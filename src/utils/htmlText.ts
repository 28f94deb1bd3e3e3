import { joinWords, parseHtml } from './parseHtml';
import { hasMarkup } from './rememberTexts';
import { CELL_END, EMPTY_CELL, HEADING_END, isStruckOut, type TextRun } from './textRuns';

/** Stands for what is left out. */
const GAP = '\0';

/** The lines of a piece of text, without what is struck out. Two blanks part their cells. */
const getLines = (runs: readonly TextRun[]): string[] =>
  runs
    .map((run) => (isStruckOut(run) ? GAP : run.text))
    .join('')
    .replace(/\0(?: ?\0)+/g, GAP)
    .replace(/^\0(?= {2})|(?<= {2})\0(?= {2}|$)|(?<=\u00a0)\0(?=, |$)/g, EMPTY_CELL)
    // The sign or heading before a corrected price belongs to the new one.
    .replace(/([\p{Sc}\p{Ps}<>+−\u00a0-])\0 /gu, '$1')
    .replace(/ ?\0(?=[\s,.;:)]|$)|\0/g, '')
    .split('\n')
    .map((line) => line.trim().replace(/[^\S\n]{2,}|\t/g, CELL_END))
    .filter((line) => line !== '');

/** The lines of some HTML: its paragraphs, the entries of its lists and the rows of its tables. */
export const readLines = (html: string): string[] =>
  parseHtml(html).flatMap(({ runs }) => getLines(runs));

const hasEnd = /[,.:;!?…，。：；！？、]["'”’»)\]¹²³⁰⁴-⁹]*$/;

/** What a voice says of texts that stand one after the other: each comes to an end. */
export const joinSentences = (texts: readonly string[]): string =>
  texts
    .filter((text) => text !== '')
    .map((text, index, { length }) =>
      index < length - 1 && !hasEnd.test(text) ? `${text}.` : text,
    )
    .join(' ');

/** What a voice says of a piece of text. The cells of a row are apart like the parts of a list. */
export const speakRuns = (runs: readonly TextRun[]): string =>
  joinSentences(
    getLines(runs).map((line) =>
      line
        .replaceAll(HEADING_END, ' ')
        .replace(/([,.:;!?]?) {2}/g, (_, end: string) => `${end || ','} `),
    ),
  );

/** What a voice says of some HTML, and screen readers call it. */
export const getHtmlToPlainText = (html: string): string =>
  joinSentences(parseHtml(html).map(({ runs }) => speakRuns(runs)));

/** Puts a text in place of every image. */
export const replaceImageTagSigns = (html: string, replacement = ' '): string =>
  html.replace(/<img[^>]*>/gi, replacement);

/** The text of some HTML on one line, with a replacement for the tags that part its paragraphs. */
export function replaceTagSigns(html: string, replacement = ' '): string {
  if (!hasMarkup(html)) return joinWords(html);
  const text = readLines(html).reduce((before, line, index, lines) => {
    const areRows = [lines[index - 1], line].every((row) => /\u00a0| {2}/.test(row ?? ''));
    return `${before}${areRows ? '; ' : before && replacement}${line}`;
  }, '');
  return text.replaceAll(HEADING_END, ' ');
}

export const replaceHtmlTagsFromString = (text: string): string => replaceTagSigns(text);
export const parseStringFromHtml = replaceHtmlTagsFromString;

/** Takes out the space that indents tags, with the "<" after it, and trims the text. */
export const removeAllSpacesFromString = (text: string, replacement = ' '): string =>
  text.replace(/\s{2,}</g, replacement).trim();
