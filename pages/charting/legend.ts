import { create } from '../grid/dom';
import { createButton } from './dialogs';
import { texts } from './page';

/** The height of a line in pixels. */
const LINE = 24;

/** As many values as fit beside a name on a phone. */
const FEW = 3;

export type LegendValue = { text: string; color?: string };

export type LegendEntry = {
  label: string;
  /** A note after the label, such as the unit. */
  note?: string;
  color: string;
  isHidden?: boolean;
  /** The pane that shows it; 0, the topmost, unless set. */
  pane?: number;
  /** The values at a point of the horizontal axis; without a point, the latest ones. */
  read: (time?: number) => LegendValue[];
  onPress: () => void;
};

/**
 * The legend: the names of all series, with their values under the crosshair. Whatever has a pane
 * of its own is named there.
 */
export function createLegend() {
  const rows = create('div', { className: 'legend-rows' });
  const fold = createButton('', () => setOpen(rows.hidden !== false), 'fold', texts.legend);
  const heading = create('small');
  const head = create('div', { className: 'legend-head' }, heading, fold);
  const element = create('div', { className: 'legend' }, head, rows);
  const panes = create('div', { className: 'pane-legends' });
  let shown: { entry: LegendEntry; values: HTMLElement }[] = [];
  let writeHeading: (time?: number) => string = () => '';

  function setOpen(isOpen: boolean) {
    rows.hidden = !isOpen;
    fold.setAttribute('aria-expanded', String(isOpen));
  }

  /** Undefined for the latest values. */
  let pointed: number | undefined;

  function refresh() {
    heading.textContent = writeHeading(pointed);
    for (const { entry, values } of shown) {
      values.replaceChildren(
        ...entry.read(pointed).map(({ text, color }) => {
          const value = create('b', { text });
          if (color) value.style.borderColor = color;
          return value;
        }),
      );
    }
  }

  function point(time?: number) {
    pointed = time;
    refresh();
  }

  function createLine({ entry, values }: (typeof shown)[number]) {
    const swatch = create('i');
    swatch.style.background = entry.color;
    return create(
      'button',
      {
        className: [entry.isHidden && 'off', entry.read().length > FEW && 'many']
          .filter(Boolean)
          .join(' '),
        attributes: { type: 'button' },
        onClick: entry.onPress,
      },
      swatch,
      create('span', { className: 'name', text: entry.label }),
      values,
      entry.note && create('small', { text: entry.note }),
    );
  }

  setOpen(true);
  return {
    element,
    panes,
    point,
    refresh,
    /** The heading says what the values are of, such as their day. */
    show(entries: readonly LegendEntry[], getHeading: typeof writeHeading) {
      writeHeading = getHeading;
      shown = entries.map((entry) => ({ entry, values: create('span', { className: 'values' }) }));
      const inPane = (pane: number) => shown.filter(({ entry }) => (entry.pane ?? 0) === pane);
      rows.replaceChildren(...inPane(0).map(createLine));
      fold.hidden = inPane(0).length < 2 && !rows.hidden;
      const count = Math.max(0, ...entries.map(({ pane = 0 }) => pane));
      panes.replaceChildren(
        ...Array.from({ length: count }, (_, index) =>
          create('div', { className: 'legend-rows' }, ...inPane(index + 1).map(createLine)),
        ),
      );
      refresh();
    },
    /** Shows as many lines as fit, but no part of a line. The others can be scrolled to. */
    limit(height: number) {
      const count = Math.max(1, Math.floor((height - head.offsetHeight) / LINE));
      rows.style.maxHeight = `${count * LINE}px`;
    },
    /** Moves each pane's part to the top of its pane; the first pane's stays. */
    placePanes(tops: readonly number[]) {
      for (const [index, part] of [...panes.children].entries())
        (part as HTMLElement).style.top = `${tops[index + 1] ?? 0}px`;
    },
    getContent: () => ({ heading: writeHeading(), entries: shown.map(({ entry }) => entry) }),
  };
}
