import { en } from './en';

type Plural = { one: string; other: string; zero?: string };
export type TextEntry = string | Plural | string[];
type TextTable = Readonly<Record<string, TextEntry>>;

const tables = { en } satisfies Record<string, TextTable>;

export type Locale = keyof typeof tables;

const fallback: Locale = 'en';

/** The one translator of the process. Nothing but the language middleware switches it. */
export const translator = {
  locale: fallback as Locale,

  /** Takes the table of a code such as "es_zh", in any case; an unknown code gives English. */
  setLanguage(code: string) {
    const wanted = code.toLowerCase();
    translator.locale = isLocale(wanted) ? wanted : fallback;
  },

  /** The entry of a dotted key in the current table, else the English one. */
  find(key: string): TextEntry | undefined {
    return entryOf(tables[translator.locale], key) ?? entryOf(tables[fallback], key);
  },
};

function isLocale(code: string): code is Locale {
  return Object.hasOwn(tables, code);
}

// Last segments come from servers too, so a key like "constructor" must find nothing.
function entryOf(table: TextTable, key: string): TextEntry | undefined {
  return Object.hasOwn(table, key) ? table[key] : undefined;
}
