// The date library's words for "3 hours ago", which are wanted together with the tables.
import 'dayjs/locale/es';
import 'dayjs/locale/pt';
import 'dayjs/locale/zh';

import { enZh } from './enZh';
import { es } from './es';
import { esZh } from './esZh';
import { pt } from './pt';
import { ptZh } from './ptZh';
import { zh } from './zh';

/**
 * All tables but the English one. Read one by one, so that a language costs nothing before it is
 * wanted.
 */
export const otherTables = {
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
