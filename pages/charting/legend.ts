import { create } from '../grid/dom';
import { createButton } from './dialogs';
import { texts } from './page';

/** Least widths in pixels: of an entry on a shared line, and of a legend with its heading beside it. */
const SHARE = 204;
const BESIDE = 310;

/** What a legend leaves free beside itself. */
const MARGIN = 8;

/** As many values as fit beside a name on a phone. */
const FEW = 3;

export type LegendValue = {
  text: string;
  /** The day of the value, if it is not that of the heading. */
  day?: string;
  color?: string;
};

export type LegendEntry = {
  /** Its line stays the same for as long as there is an entry with this id. */
  id: string;
  label: string;
  /** The unit of the values, if a reader knows it anyway. It gives way to the label. */
  unit?: string;
  /**
   * What must be said besides, such as another unit, or why there are no values. The label gives way
   * to it.
   */
  note?: string;
  color: string;
  isHidden?: boolean;
  /** The pane that shows it; 0, the topmost, unless set. */
  pane?: number;
  /** The values at a point of the horizontal axis; without a point, the latest ones. */
  read: (time?: number) => LegendValue[];
  onPress: () => void;
};

/** What is said after the values of an entry. */
export const writeNote = ({ unit, note }: LegendEntry) => [unit, note].filter(Boolean).join(' ');

function createLine(first: LegendEntry) {
  let entry = first;
  const swatch = create('i');
  const name = create('span', { className: 'name' });
  const values = create('span', { className: 'values' });
  const day = create('span', { className: 'day' });
  const note = create('small');
  const element = create(
    'button',
    { attributes: { type: 'button' }, onClick: () => entry.onPress() },
    create('span', { className: 'main' }, swatch, name, values, day),
    note,
  );

  return {
    element,
    getEntry: () => entry,
    show(next: LegendEntry) {
      entry = next;
      element.classList.toggle('off', Boolean(entry.isHidden));
      element.classList.toggle('many', entry.read().length > FEW);
      element.classList.toggle('noted', Boolean(entry.note));
      swatch.style.background = entry.color;
      name.textContent = entry.label;
      note.textContent = writeNote(entry);
      note.hidden = !note.textContent;
    },
    point(time?: number) {
      const shown = entry.read(time);
      values.replaceChildren(
        ...shown.map(({ text, color }) => {
          const value = create('b', { text });
          if (color) value.style.borderColor = color;
          return value;
        }),
      );
      const ownDay = shown.at(-1)?.day;
      day.textContent = ownDay ? `(${ownDay})` : '';
      day.hidden = !ownDay;
    },
  };
}

/** A line that is taken out, if only to be put back, loses the focus and the press on it. */
function fill(parent: Element, children: readonly Element[]) {
  for (const child of [...parent.children].filter((one) => !children.includes(one))) child.remove();
  for (const [index, child] of children.entries())
    if (parent.children[index] !== child)
      parent.insertBefore(child, parent.children[index] ?? null);
}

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
  let lines: ReturnType<typeof createLine>[] = [];
  let writeHeading: (time?: number) => string = () => '';

  function setOpen(isOpen: boolean) {
    rows.hidden = !isOpen;
    fold.setAttribute('aria-expanded', String(isOpen));
  }

  /** Undefined for the latest values. */
  let pointed: number | undefined;

  function refresh() {
    heading.textContent = writeHeading(pointed);
    for (const line of lines) line.point(pointed);
  }

  function point(time?: number) {
    pointed = time;
    refresh();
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
      const before = new Map(lines.map((line) => [line.getEntry().id, line]));
      lines = entries.map((entry) => {
        const line = before.get(entry.id) ?? createLine(entry);
        line.show(entry);
        return line;
      });
      const inPane = (pane: number) =>
        lines.filter((line) => (line.getEntry().pane ?? 0) === pane).map(({ element: one }) => one);
      fill(rows, inPane(0));
      fold.hidden = inPane(0).length < 2 && !rows.hidden;
      const count = Math.max(0, ...entries.map(({ pane = 0 }) => pane));
      fill(
        panes,
        Array.from(
          { length: count },
          (_, index) => panes.children[index] ?? create('div', { className: 'legend-rows' }),
        ),
      );
      for (const [index, part] of [...panes.children].entries()) fill(part, inPane(index + 1));
      refresh();
    },
    /**
     * Shows as many entries as fit, but no part of one. Where the lines are too few for all of them,
     * some share one; where they still are, the heading goes to their side. What has no place even
     * then can be scrolled to.
     */
    limit({ width, height }: { width: number; height: number }) {
      const entries = rows.children.length;
      const line = head.offsetHeight;
      const below = Math.max(1, Math.floor(height / line) - 1);
      const isLow = below < entries;
      const isTerse = isLow && width >= BESIDE && below * Math.floor(width / SHARE) < entries;
      rows.classList.toggle('low', isLow);
      element.classList.toggle('terse', isTerse);
      const lines = isTerse ? Math.floor(height / line) : below;
      const across = width - MARGIN - (isTerse ? head.offsetWidth : 0);
      // Somewhat less than an equal part, as some entries need more.
      const share = (0.8 * across) / Math.ceil(entries / lines);
      rows.style.setProperty('--share', `${Math.max(SHARE, share)}px`);
      const top = rows.getBoundingClientRect().top - rows.scrollTop;
      const ends = [...rows.children].map((one) => one.getBoundingClientRect().bottom - top);
      const room = isTerse ? height : height - line;
      const fitting = ends.filter((end, index) => index === 0 || end <= room);
      rows.style.maxHeight = `${Math.max(line, ...fitting)}px`;
    },
    /** Moves each pane's part to the top of its pane; the first pane's stays. */
    placePanes(tops: readonly number[]) {
      for (const [index, part] of [...panes.children].entries())
        (part as HTMLElement).style.top = `${tops[index + 1] ?? 0}px`;
    },
    getContent: () => ({ heading: writeHeading(), entries: lines.map((line) => line.getEntry()) }),
  };
}
