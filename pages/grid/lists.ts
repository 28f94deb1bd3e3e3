import type { GridTexts } from '@/components/grid/gridTexts';
import { hasWords } from '@/utils/straightenQuotes';

import { create } from './dom';
import { getTitle, type GridColumn, type GridModel } from './model';
import type { FilterKey } from './values';

export type ListHost = {
  model: GridModel;
  texts: GridTexts;
  /** The text of a value in a cell of the column. */
  getText: (value: unknown, column: GridColumn) => string;
  hasReset: boolean;
  onFilter: () => void;
  onColumns: () => void;
  onKey: (keyCode: number) => void;
};

/** The number of entries that are drawn at first; more follow when the list is scrolled. */
const STEP = 60;

/** A list with a search field. `draw` creates the entries for the items that match. */
function createSearchList<Item>(
  { texts, onKey }: ListHost,
  items: readonly Item[],
  getText: (item: Item) => string,
  draw: { entry: (item: Item) => HTMLElement; head?: (found: Item[]) => HTMLElement },
): HTMLElement {
  const list = create('div', { className: 'choices' });
  const input = create('input', {
    className: 'search',
    attributes: {
      type: 'search',
      placeholder: texts.search,
      'aria-label': texts.search,
      autocapitalize: 'none',
      autocorrect: 'off',
    },
  });
  let waiting: Item[] = [];
  const drawMore = () => list.append(...waiting.splice(0, STEP).map(draw.entry));
  const search = () => {
    const found = items.filter((item) => hasWords(getText(item), input.value));
    const nothing = create('p', { className: 'nothing', text: texts.noRows });
    list.replaceChildren(found.length > 0 ? (draw.head?.(found) ?? '') : nothing);
    list.scrollTop = 0;
    waiting = [...found];
    drawMore();
  };
  search();

  input.addEventListener('input', search);
  input.addEventListener('keydown', (event) => onKey(event.keyCode));
  list.addEventListener('scroll', () => {
    if (list.scrollTop + list.clientHeight > list.scrollHeight - 200) drawMore();
  });
  return create('div', { className: 'list' }, input, list);
}

type BoxState = Partial<Pick<HTMLInputElement, 'checked' | 'indeterminate' | 'disabled'>>;

/** Tick boxes that depend on each other. They are updated in place, to keep the focus. */
function createChecks() {
  const boxes = new Map<HTMLInputElement, () => BoxState>();
  const refresh = () => {
    for (const [box, getState] of boxes) {
      if (box.isConnected) Object.assign(box, getState());
      else boxes.delete(box);
    }
  };
  const add = (text: string, getState: () => BoxState, onChange: (isOn: boolean) => void) => {
    const box = Object.assign(create('input', { attributes: { type: 'checkbox' } }), getState());
    boxes.set(box, getState);
    box.addEventListener('change', () => {
      onChange(box.checked);
      refresh();
    });
    return create('label', { className: 'check' }, box, create('span', { text }));
  };
  return { add, refresh };
}

/** The filter of a column: a tick box for each of its values. */
export function createFilterList(host: ListHost, column: GridColumn): HTMLElement {
  const { model, texts } = host;
  const keys = model.getFilterKeys(column);
  const getText = (key: FilterKey) => (key === null ? texts.blanks : host.getText(key, column));
  const passes = (key: FilterKey) => model.passesFilter(column, key);

  const toggle = (changed: readonly FilterKey[], isOn: boolean) => {
    model.setFilterKeys(column, keys, changed, isOn);
    host.onFilter();
  };

  const checks = createChecks();
  const list = createSearchList(host, keys, getText, {
    head: (found) =>
      checks.add(
        texts.selectAll,
        () => {
          const checked = found.every(passes);
          return { checked, indeterminate: !checked && found.some(passes) };
        },
        (isOn) => toggle(found, isOn),
      ),
    entry: (key) =>
      checks.add(
        getText(key),
        () => ({ checked: passes(key) }),
        (isOn) => toggle([key], isOn),
      ),
  });
  const reset = create('button', {
    className: 'text-button',
    text: texts.reset,
    attributes: { type: 'button' },
    onClick: () => {
      toggle(keys, true);
      checks.refresh();
    },
  });
  if (host.hasReset) list.append(reset);
  return list;
}

/** A tick box for each column, which shows or hides it. */
export function createColumnList(host: ListHost): HTMLElement {
  const { model } = host;
  const checks = createChecks();
  return createSearchList(host, model.getColumns(), getTitle, {
    entry: (column) =>
      checks.add(
        getTitle(column),
        () => ({ checked: column.getIsVisible(), disabled: model.isLastVisible(column) }),
        (isOn) => {
          column.toggleVisibility(isOn);
          host.onColumns();
        },
      ),
  });
}

/** Every column with its values, one open at a time. */
export function createFilterPanel(host: ListHost): HTMLElement {
  let open: HTMLDetailsElement | undefined;
  const entry = (column: GridColumn) => {
    const summary = create('summary', { text: getTitle(column) });
    const mark = () => summary.classList.toggle('is-filtered', column.getIsFiltered());
    const onFilter = () => {
      host.onFilter();
      mark();
    };
    mark();
    const details = create('details', {}, summary);
    details.addEventListener('toggle', () => {
      details.querySelector('.list')?.remove();
      if (!details.open) return;
      if (open && open !== details) open.open = false;
      open = details;
      details.append(createFilterList({ ...host, onFilter }, column));
    });
    return details;
  };
  return createSearchList(host, host.model.getColumns(), getTitle, { entry });
}
