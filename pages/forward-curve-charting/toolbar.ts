import { createButton, openMenu, openSearch, type Row, TYPING_PAUSE } from '../charting/dialogs';
import { formatDay, texts } from '../charting/page';
import { create } from '../grid/dom';
import type { Datafeed } from './datafeed';
import { type SceneCurve, writeKey } from './scene';
import { getCode } from './state';

type Actions = {
  search: Datafeed['search'];
  /** The user picked this curve, to replace the anchor or to compare with it. */
  pick: (key: string, name: string, isCompared: boolean) => void;
  getMenuRows: () => Row[];
};

/** A day may be typed after the code: "ABC_3/07/2025". */
const DATED = /^([^_]*)(_\d{1,2}\/\d\d\/\d{4})?/;

/** The bar above the curves. */
export function createToolbar({ search, pick, getMenuRows }: Actions) {
  let code = '';
  let name = '';

  const openCurves = (isCompared: boolean) =>
    openSearch(
      isCompared ? texts.compare : texts.symbol,
      async (text) => {
        const [, words = '', day = ''] = DATED.exec(text) ?? [];
        return (await search(words)).map(({ name, description, unit }) => ({
          label: description,
          detail: [writeKey(name + day), unit].filter(Boolean).join(' · '),
          run: () => pick(name + day, description, isCompared),
        }));
      },
      TYPING_PAUSE,
    );

  const anchor = createButton(texts.search, () => openCurves(false), 'anchor');
  const day = createButton('', () => pick(code, name, false));
  day.hidden = true;

  return {
    element: create(
      'div',
      { className: 'bar top' },
      anchor,
      day,
      createButton(`+ ${texts.compare}`, () => openCurves(true)),
      createButton('', () => openMenu(texts.title, getMenuRows()), 'icon dots apart', texts.more),
    ),
    show([first]: readonly SceneCurve[]) {
      code = getCode(first?.spec.key ?? '');
      anchor.textContent = code || texts.search;
      anchor.setAttribute('aria-label', `${texts.symbol}: ${anchor.textContent}`);
      name = first?.curve?.symbol.description ?? '';
      day.hidden = !first?.curve;
      day.textContent = first?.curve ? formatDay(first.curve.day) : '';
      day.setAttribute('aria-label', `${texts.asOfDate}: ${day.textContent}`);
    },
  };
}
