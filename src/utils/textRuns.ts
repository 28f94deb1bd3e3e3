/** A run of text inside the same tags. */
export type TextRun = { text: string; tags: readonly string[]; link?: string };

const struckOutTags = ['s', 'strike', 'del'];
export const isStruckOut = ({ tags }: TextRun) => tags.some((tag) => struckOutTags.includes(tag));

/** Adds a run. One blank is left of two that meet: there may have been a picture between them. */
export function addRun(runs: TextRun[], run: TextRun) {
  const text = /\s$/.test(runs.at(-1)?.text ?? '') ? run.text.trimStart() : run.text;
  if (text !== '') runs.push({ ...run, text });
}
