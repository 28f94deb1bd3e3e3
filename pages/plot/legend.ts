import type { PlotEvent, PlotLook } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotSeries } from '@/utils/highchartProperties';

import { post } from '../bridge';
import { create, createIconButton } from '../grid/dom';
import { createSlots } from '../grid/slots';
import { getColor, getKey } from './style';

type Series = PlotSeries | AnalyticsChartOptions['series'][number];

/** `note` is the unit, if another series has the same name. */
type Entry = { one: Series; key: string; color: string | undefined; note: string };

function getEntries(series: readonly Series[], look: PlotLook): Entry[] {
  const isRepeated = ({ name }: Series) => series.filter((other) => other.name === name).length > 1;
  return series.flatMap((one, index) => {
    if ('linkedTo' in one && one.linkedTo !== undefined) return [];
    const note = 'tooltip' in one && isRepeated(one) ? one.tooltip.valueSuffix : '';
    return { one, key: getKey(one), color: getColor(one, index, look), note };
  });
}

function createEntry(hasControls: boolean, toggle: (series: Series) => void) {
  let series: Series | undefined;
  const mark = create('i');
  const text = create('span');
  const unit = create('small');
  const button = create(
    'button',
    {
      className: 'entry',
      attributes: { type: 'button' },
      onClick: () => series && toggle(series),
    },
    mark,
    text,
    unit,
  );
  const createControl = (
    icon: string,
    type: 'analyticsChartFilterOpen' | 'analyticsChartOptionOpen',
  ) =>
    createIconButton(icon, '', () => {
      if (series && 'dataset' in series)
        post<PlotEvent>({ type, data: { datasetId: series.dataset } });
    });
  const filter = createControl('filter', 'analyticsChartFilterOpen');
  const options = createControl('options', 'analyticsChartOptionOpen');

  return {
    element: hasControls ? create('div', { className: 'row' }, button, filter, options) : button,
    draw({ one: next, color, note }: Entry, isShown: boolean, { texts }: PlotLook) {
      series = next;
      mark.style.background = color ?? '';
      text.textContent = 'label' in next ? next.label : next.name;
      unit.textContent = note;
      const label = `${text.textContent} ${note}`.trim();
      button.title = label;
      button.setAttribute('aria-pressed', String(isShown));
      if (!('dataset' in next)) return;
      filter.hidden = next.hideFilter;
      filter.setAttribute('aria-label', `${texts.filter} ${label}`);
      options.hidden = next.hideOptions;
      options.setAttribute('aria-label', `${texts.options} ${label}`);
    },
  };
}

/**
 * One entry for a series and those linked to it. Pressing it hides or shows them. Entries stay when
 * the series change, so that a press or the focus is not lost.
 */
export function createLegend(hasControls: boolean, toggle: (series: Series) => void) {
  const element = create('div', { className: 'legend' });
  const slots = createSlots(element, () => createEntry(hasControls, toggle));

  return {
    element,
    draw(series: readonly Series[], hidden: ReadonlySet<string>, look: PlotLook) {
      const entries = getEntries(series, look);
      const all = { first: 0, last: entries.length };
      const fill = (view: ReturnType<typeof createEntry>, index: number) => {
        const entry = entries[index];
        if (entry) view.draw(entry, !hidden.has(entry.key), look);
      };
      slots.show(all, all, fill, (index) => entries[index]?.key);
    },
  };
}
