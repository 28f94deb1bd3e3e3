import type { GridTexts } from '@/components/grid/gridTexts';

import { create } from './dom';
import type { GridColumn, GridModel } from './model';
import { getDef } from './model';
import { type FilterKey, getCellText } from './values';

export type ListHost = {
  model: GridModel;
  texts: GridTexts;
  hasReset: boolean;
  onFilter: () => void;
  onColumns: () => void;
  onKey: (keyCode: number) => void;
};

/** Choices that are drawn at once; more follow as the list is scrolled. */
const STEP = 60;

type CheckOptions = {
  text: string;
  isChecked: boolean;
  isMixed?: boolean;
  onChange: (isChecked: boolean) => void;
};

function createCheck({ text, isChecked, isMixed = false, onChange }: CheckOptions) {
  const box = create('input', { attributes: { type: 'checkbox' } });
  box.checked = isChecked;
  box.indeterminate = isMixed;
  box.addEventListener('change', () => onChange(box.checked));
  return create('label', { className: 'check' }, box, create('span', { text }));
}

function createSearch({ texts, onKey }: ListHost, onSearch: (text: string) => void) {
  const input = create('input', {
    className: 'search',
    attributes: { type: 'search', placeholder: texts.search, 'aria-label': texts.search },
  });
  input.addEventListener('input', () => onSearch(input.value.trim().toLowerCase()));
  input.addEventListener('keydown', (event) => onKey(event.keyCode));
  return input;
}

/** The values of a column, each of which can be let through or kept out. */
export function createFilterList(host: ListHost, column: GridColumn): HTMLElement {
  const { model, texts, hasReset } = host;
  const def = getDef(column);
  const keys = model.getFilterKeys(column);
  const getText = (key: FilterKey) => (key === null ? texts.blanks : getCellText(key, def));
  const list = create('div', { className: 'choices' });
  let search = '';

  const getPassing = () => model.getPassingKeys(column) ?? new Set(keys);
  const filter = (passing: ReadonlySet<FilterKey> | undefined) => {
    const isEverything = !passing || keys.every((key) => passing.has(key));
    column.setFilterValue(isEverything ? undefined : passing);
    host.onFilter();
    draw();
  };
  const toggle = (changed: readonly FilterKey[], isOn: boolean) => {
    const passing = new Set(getPassing());
    for (const key of changed) {
      if (isOn) passing.add(key);
      else passing.delete(key);
    }
    filter(passing);
  };

  const draw = () => {
    const passing = getPassing();
    const found = keys.filter((key) => getText(key).toLowerCase().includes(search));
    const passingCount = found.filter((key) => passing.has(key)).length;
    const { scrollTop } = list;

    const toCheck = (key: FilterKey) =>
      createCheck({
        text: getText(key),
        isChecked: passing.has(key),
        onChange: (isOn) => toggle([key], isOn),
      });
    let drawn = Math.max(STEP, Math.ceil(scrollTop / 36) + STEP);
    list.replaceChildren(
      createCheck({
        text: texts.selectAll,
        isChecked: found.length > 0 && passingCount === found.length,
        isMixed: passingCount > 0 && passingCount < found.length,
        onChange: (isOn) => toggle(found, isOn),
      }),
      ...found.slice(0, drawn).map(toCheck),
    );
    list.scrollTop = scrollTop;
    list.onscroll = () => {
      if (list.scrollTop + list.clientHeight < list.scrollHeight - 200) return;
      list.append(...found.slice(drawn, drawn + STEP).map(toCheck));
      drawn += STEP;
    };
  };
  draw();

  const searchField = createSearch(host, (text) => {
    search = text;
    list.scrollTop = 0;
    draw();
  });
  const reset = create('button', {
    className: 'text-button',
    text: texts.reset,
    attributes: { type: 'button' },
    onClick: () => filter(undefined),
  });
  return create('div', { className: 'list' }, searchField, list, hasReset && reset);
}

/** Which columns are shown. */
export function createColumnList(host: ListHost): HTMLElement {
  const { model } = host;
  const list = create('div', { className: 'choices' });
  let search = '';

  const draw = () => {
    const columns = model.table
      .getAllLeafColumns()
      .filter((column) => getTitle(column).toLowerCase().includes(search));
    const visibleCount = model.table.getVisibleLeafColumns().length;
    list.replaceChildren(
      ...columns.map((column) => {
        const check = createCheck({
          text: getTitle(column),
          isChecked: column.getIsVisible(),
          onChange: (isOn) => {
            column.toggleVisibility(isOn);
            host.onColumns();
            draw();
          },
        });
        // A grid without columns would have nothing left to press.
        const box = check.querySelector('input');
        if (box) box.disabled = visibleCount === 1 && column.getIsVisible();
        return check;
      }),
    );
  };
  draw();

  const searchField = createSearch(host, (text) => {
    search = text;
    draw();
  });
  return create('div', { className: 'list' }, searchField, list);
}

/** Every column with its values, one open at a time. */
export function createFilterPanel(host: ListHost): HTMLElement {
  const panel = create('div', { className: 'filters' });
  for (const column of host.model.table.getAllLeafColumns()) {
    const details = create('details', {}, create('summary', { text: getTitle(column) }));
    details.addEventListener('toggle', () => {
      details.querySelector('.list')?.remove();
      if (!details.open) return;
      for (const other of panel.querySelectorAll('details')) {
        if (other !== details) other.open = false;
      }
      details.append(createFilterList(host, column));
    });
    panel.append(details);
  }
  return panel;
}

/** A column's title, with that of the group it stands in. */
export function getTitle(column: GridColumn): string {
  const own = getDef(column).headerName;
  return column.parent ? `${getDef(column.parent).headerName} ${own}` : own;
}
