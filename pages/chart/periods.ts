import type { IChartApi } from 'lightweight-charts';

import { DAY } from '@/utils/durations';

import { showAll } from './showAll';
import { subtractMonths } from './times';

const periods = [
  { label: '1M', months: 1 },
  { label: '3M', months: 3 },
  { label: '6M', months: 6 },
  { label: '1Y', months: 12 },
  { label: '3Y', months: 36 },
  { label: '5Y', months: 60 },
  { label: '10Y', months: 120 },
];

const MONTHS_OF_YEAR = 12;
const MONTH = (365.25 / MONTHS_OF_YEAR) * DAY;

/** A movement of fewer pixels is ignored. */
const DRAG = 8;

type Span = { first: string; last: string; barCount: number };

/** Half a year is six months on each day, though its first price can stand in the next month. */
const countMonths = ({ first, last }: Span) =>
  Math.round((Date.parse(last) - Date.parse(first)) / MONTH);

/** The label of the button for the whole history: its length. */
function nameWhole(months: number) {
  return months < MONTHS_OF_YEAR
    ? `${Math.max(1, months)}M`
    : `${Math.round(months / MONTHS_OF_YEAR)}Y`;
}

/** The row of buttons that show the last months or years of the chart. */
export function createPeriods(chart: IChartApi) {
  const row = document.createElement('div');
  row.className = 'periods';
  row.hidden = true;
  document.body.append(row);
  let span: Span | null = null;
  /** The length of the history when a period was pressed; infinite before that. */
  let lengthAtPress = Infinity;

  const mark = (active: Element | null) => {
    for (const button of row.children) {
      button.setAttribute('aria-pressed', String(button === active));
    }
  };

  const addButton = (label: string, show: (span: Span) => void) => {
    const button = document.createElement('button');
    button.textContent = label;
    button.addEventListener('click', () => {
      if (!span) return;
      // A period with other prices would not fit into a scale that was dragged.
      chart.priceScale('right').applyOptions({ autoScale: true });
      show(span);
      mark(button);
      lengthAtPress = countMonths(span);
    });
    row.append(button);
    return button;
  };

  const shorter = periods.map(({ label, months }) => {
    const button = addButton(label, ({ last }) =>
      chart.timeScale().setVisibleRange({ from: subtractMonths(last, months), to: last }),
    );
    return { button, months };
  });
  const whole = addButton('', ({ barCount }) => showAll(chart, barCount));

  // Moving the chart sideways deselects the period. Vertical movements only scroll the page.
  let start = { x: 0, y: 0 };
  const element = chart.chartElement();
  element.addEventListener('pointerdown', ({ clientX, clientY }) => {
    start = { x: clientX, y: clientY };
  });
  element.addEventListener('pointermove', ({ buttons, clientX, clientY }) => {
    const aside = Math.abs(clientX - start.x);
    if (buttons > 0 && aside > DRAG && aside > Math.abs(clientY - start.y)) mark(null);
  });

  return {
    /**
     * Offers the periods that are shorter than the data, and the whole of it. The buttons stay: one
     * of them may be under a finger, or have the focus.
     */
    offer(next: Span | null) {
      const isLonger = span !== null && next !== null && next.first < span.first;
      span = next;
      const length = next ? countMonths(next) : 0;
      const name = nameWhole(length);
      for (const { button, months } of shorter)
        button.hidden = months >= length - 1 || button.textContent === name;
      whole.textContent = name;
      row.hidden = shorter.every(({ button }) => button.hidden);
      if (!isLonger || whole.ariaPressed !== 'true') return;
      // Only its end was there before, as a preview leaves it. Whoever has pressed that stays there.
      const pressed = shorter.find(
        ({ button, months }) => !button.hidden && months >= lengthAtPress,
      );
      if (pressed) mark(pressed.button);
      else showAll(chart, next.barCount);
    },
    markWhole() {
      mark(whole);
      lengthAtPress = Infinity;
    },
  };
}
