import type { ListKey, TextGroup, TextKey } from './textKeys';
import type { TextEntry } from './translation';
import { translator } from './translator';

/** What the placeholders of a text are filled with; `count` also chooses the plural form. */
export type TextValues = Readonly<Record<string, string | number>>;

/**
 * The wording of a key in the language of the interface. Call it while rendering: a text kept in a
 * module constant stays in the language that was current when the module loaded.
 */
export function t(key: ListKey, values?: TextValues): string[];
export function t(key: TextKey, values?: TextValues): string;
export function t(key: ListKey | TextKey, values: TextValues = {}): string | string[] {
  const entry = translator.find(key);
  if (Array.isArray(entry)) return entry.map((text) => fill(text, values));
  return entry === undefined ? key : wording(entry, values);
}

/**
 * The wording of a key whose last segment is known only at run time: a region, a report type, a
 * page title from the service. A segment without a wording is shown as it came.
 *
 *     tIn('support', region)
 */
export function tIn(group: TextGroup | 'names', segment: string, values: TextValues = {}): string {
  const entry = translator.find(`${group}.${segment}`);
  return entry === undefined || Array.isArray(entry) ? segment : wording(entry, values);
}

/** A name that the code or the service holds in English, such as that of a column. */
export const tName = (name: string): string => tIn('names', name);

/** Tells whether a text that came from outside, as from a web page, is a key that `t` takes. */
export function isTextKey(key: string): key is TextKey {
  const entry = translator.find(key);
  return entry !== undefined && !Array.isArray(entry);
}

function wording(entry: Exclude<TextEntry, string[]>, values: TextValues): string {
  if (typeof entry === 'string') return fill(entry, values);
  if (values.count === 0 && entry.zero !== undefined) return entry.zero;
  return fill(values.count === 1 ? entry.one : entry.other, values);
}

// One pass with a function: what a value holds is never read as a placeholder or a pattern.
function fill(text: string, values: TextValues): string {
  return text.replace(/\{\{(\w+)\}\}|%\{(\w+)\}/g, (_, braced?: string, percent?: string) => {
    const name = braced ?? percent ?? '';
    return Object.hasOwn(values, name) ? String(values[name]) : '';
  });
}
