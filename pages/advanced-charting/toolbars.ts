import { createButton, openMenu, type Row } from '../charting/dialogs';
import { notify, texts } from '../charting/page';
import { create } from '../grid/dom';
import type { SymbolInfo } from './datafeed';
import {
  type Desk,
  getStyleRows,
  openResolutions,
  openStudies,
  openSymbolSearch,
  resolutionNames,
} from './menus';
import { getShortName } from './scene';
import type { ChartState } from './state';

const spans = [
  ['1M', 31],
  ['6M', 183],
  ['1Y', 365],
  ['3Y', 1096],
  ['5Y', 1826],
  [texts.all, Infinity],
] as const;

type Actions = { getMenuRows: () => Row[]; showLastDays: (days: number) => void };

/** The bars above and below the chart. */
export function createToolbars(desk: Desk, { getMenuRows, showLastDays }: Actions) {
  const anchor = createButton('', () => openSymbolSearch(desk, true), 'anchor');
  const resolution = createButton('', () => openResolutions(desk));

  let isPositive = true;
  const createSwitch = (scale: ChartState['scale'], text: string, label: string, className = '') =>
    createButton(
      text,
      () => {
        if (scale === 'log' && !isPositive) notify(texts.needsPositive);
        else
          desk.change((state) => ({ ...state, scale: state.scale === scale ? 'normal' : scale }));
      },
      className,
      label,
    );
  const percent = createSwitch('percent', '%', texts.percent, 'apart');
  const log = createSwitch('log', 'log', texts.log);
  let isLog = false;
  function showLog() {
    log.setAttribute('aria-pressed', String(isLog && isPositive));
    log.setAttribute('aria-disabled', String(!isPositive));
    log.setAttribute('aria-label', isPositive ? texts.log : `${texts.log}: ${texts.needsPositive}`);
  }

  return {
    top: create(
      'div',
      { className: 'bar top' },
      anchor,
      createButton(`+ ${texts.compare}`, () => openSymbolSearch(desk, false)),
      resolution,
      createButton(texts.studies, () => openStudies(desk)),
      createButton(
        '',
        () => openMenu(texts.title, [...getMenuRows(), ...getStyleRows(desk)]),
        'icon dots apart',
        texts.more,
      ),
    ),
    bottom: create(
      'div',
      { className: 'bar bottom' },
      ...spans.map(([name, days]) => createButton(name, () => showLastDays(days))),
      percent,
      log,
    ),
    show(state: ChartState, symbol?: SymbolInfo) {
      const [first] = state.series;
      anchor.textContent = first ? getShortName(first, symbol) : texts.search;
      anchor.setAttribute('aria-label', `${texts.symbol}: ${anchor.textContent}`);
      resolution.textContent = resolutionNames[desk.getResolutions().shown];
      percent.setAttribute('aria-pressed', String(state.scale === 'percent'));
      isLog = state.scale === 'log';
      showLog();
    },
    /** Without it, the scale stays linear, and the button says why. */
    allowLog(isAllowed: boolean) {
      isPositive = isAllowed;
      showLog();
    },
  };
}
