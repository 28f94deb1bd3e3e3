import { en } from './en';
import type { TextEntry, TextTable } from './translation';

const locales = ['en', 'en_zh', 'es', 'es_zh', 'pt', 'pt_zh', 'zh'] as const;

export type Locale = (typeof locales)[number];

/** The one translator of the process. Nothing but the language middleware switches it. */
export const translator = {
  /** Empty until `loadTables` is done. Until then everybody reads English. */
  otherTables: {} as Partial<Record<Locale, TextTable>>,
  locale: 'en' as Locale,

  /** A browser gets the other languages as a script of their own. */
  async loadTables() {
    translator.otherTables = (await import('./otherTables')).otherTables;
  },

  /** Takes the table of a code such as "es_zh", in any case; an unknown code gives English. */
  setLanguage(code: string) {
    const wanted = code.toLowerCase();
    translator.locale = isLocale(wanted) ? wanted : 'en';
  },

  /** The table of the current language. */
  getTable(): TextTable {
    return translator.otherTables[translator.locale] ?? en;
  },

  /** The entry of a dotted key in the current table, else the English one. */
  find(key: string): TextEntry | undefined {
    return entryOf(translator.getTable(), key) ?? entryOf(en, key);
  },
};

function isLocale(code: string): code is Locale {
  return locales.some((locale) => locale === code);
}

// Last segments come from servers too, so a key like "constructor" must find nothing.
function entryOf(table: TextTable, key: string): TextEntry | undefined {
  return Object.hasOwn(table, key) ? table[key] : undefined;
}
