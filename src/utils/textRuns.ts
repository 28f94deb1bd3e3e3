/** A run of text inside the same tags. */
export type TextRun = { text: string; tags: readonly string[]; link?: string };

export const CELL_END = '  ';
/** Keeps the figures behind it under their headings. */
export const EMPTY_CELL = '–';
/** Stands between a heading and its figure, and keeps them on one line. */
export const HEADING_END = '\u00a0';

export const getText = (runs: readonly TextRun[] = []): string =>
  runs.map(({ text }) => text).join('');

const struckOutTags = ['s', 'strike', 'del'];
export const isStruckOut = ({ tags }: TextRun) => tags.some((tag) => struckOutTags.includes(tag));

/** Adds a run. One blank is left of two that meet: there may have been a picture between them. */
export function addRun(runs: TextRun[], run: TextRun) {
  const text = /\s$/.test(runs.at(-1)?.text ?? '') ? run.text.trimStart() : run.text;
  if (text !== '') runs.push({ ...run, text });
}
