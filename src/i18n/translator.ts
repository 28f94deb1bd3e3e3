import { en } from './en';
import { enZh } from './enZh';
import { es } from './es';
import { esZh } from './esZh';
import { pt } from './pt';
import { ptZh } from './ptZh';
import type { TextEntry, TextTable } from './translation';
import { zh } from './zh';

/** Read one by one, so that a language costs nothing before it is wanted. */
const tables = {
  en,
  get en_zh() {
    return enZh;
  },
  get es() {
    return es;
  },
  get es_zh() {
    return esZh;
  },
  get pt() {
    return pt;
  },
  get pt_zh() {
    return ptZh;
  },
  get zh() {
    return zh;
  },
};

export type Locale = keyof typeof tables;

/** The one translator of the process. Nothing but the language middleware switches it. */
export const translator = {
  tables,
  locale: 'en' as Locale,

  /** Takes the table of a code such as "es_zh", in any case; an unknown code gives English. */
  setLanguage(code: string) {
    const wanted = code.toLowerCase();
    translator.locale = isLocale(wanted) ? wanted : 'en';
  },

  /** The entry of a dotted key in the current table, else the English one. */
  find(key: string): TextEntry | undefined {
    return entryOf(tables[translator.locale], key) ?? entryOf(en, key);
  },
};

function isLocale(code: string): code is Locale {
  return Object.hasOwn(tables, code);
}

// Last segments come from servers too, so a key like "constructor" must find nothing.
function entryOf(table: TextTable, key: string): TextEntry | undefined {
  return Object.hasOwn(table, key) ? table[key] : undefined;
}
