import { create } from '../grid/dom';
import { createButton } from './dialogs';
import { texts } from './page';

export type LegendValue = { text: string; color?: string };

export type LegendEntry = {
  label: string;
  /** A note after the label, such as the unit. */
  note?: string;
  color: string;
  isHidden?: boolean;
  /** The values at a point of the horizontal axis; without a point, the latest ones. */
  read: (time?: number) => LegendValue[];
  onPress: () => void;
};

/** The legend: the names of all series, with their values under the crosshair. */
export function createLegend() {
  const rows = create('div', { className: 'legend-rows' });
  const fold = createButton('', () => setOpen(rows.hidden !== false), 'fold', texts.legend);
  const element = create('div', { className: 'legend' }, rows, fold);
  let shown: { entry: LegendEntry; values: HTMLElement }[] = [];

  function setOpen(isOpen: boolean) {
    rows.hidden = !isOpen;
    fold.setAttribute('aria-expanded', String(isOpen));
  }

  function point(time?: number) {
    for (const { entry, values } of shown) {
      values.replaceChildren(
        ...entry.read(time).map(({ text, color }) => {
          const value = create('b', { text });
          if (color) value.style.color = color;
          return value;
        }),
      );
    }
  }

  function createLine({ entry, values }: (typeof shown)[number]) {
    const swatch = create('i');
    swatch.style.background = entry.color;
    return create(
      'button',
      {
        className: entry.isHidden ? 'off' : '',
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
    point,
    show(entries: readonly LegendEntry[]) {
      shown = entries.map((entry) => ({ entry, values: create('span', { className: 'values' }) }));
      rows.replaceChildren(...shown.map(createLine));
      fold.hidden = entries.length < 2 && !rows.hidden;
      point();
    },
    getEntries: () => shown.map(({ entry }) => entry),
  };
}
