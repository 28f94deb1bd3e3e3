import type { PlotEvent, PlotLook } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotSeries } from '@/utils/highchartProperties';

import { post } from '../bridge';
import { create, createIconButton } from '../grid/dom';
import { createSlots } from '../grid/slots';
import { getColor } from './style';

type Series = PlotSeries | AnalyticsChartOptions['series'][number];

function createEntry(hasControls: boolean, toggle: (name: string) => void) {
  let series: Series | undefined;
  const mark = create('i');
  const text = create('span');
  const button = create(
    'button',
    {
      className: 'entry',
      attributes: { type: 'button' },
      onClick: () => series && toggle(series.name),
    },
    mark,
    text,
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
    draw(next: Series, color: string | undefined, isShown: boolean, { texts }: PlotLook) {
      series = next;
      mark.style.background = color ?? '';
      const label = 'label' in next ? next.label : next.name;
      text.textContent = label;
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
export function createLegend(hasControls: boolean, toggle: (name: string) => void) {
  const element = create('div', { className: 'legend' });
  const slots = createSlots(element, () => createEntry(hasControls, toggle));

  return {
    element,
    draw(series: readonly Series[], hidden: ReadonlySet<string>, look: PlotLook) {
      const entries = series.flatMap((one, index) =>
        'linkedTo' in one && one.linkedTo !== undefined
          ? []
          : { one, color: getColor(one, index, look) },
      );
      const all = { first: 0, last: entries.length };
      const fill = (view: ReturnType<typeof createEntry>, index: number) => {
        const entry = entries[index];
        if (entry) view.draw(entry.one, entry.color, !hidden.has(entry.one.name), look);
      };
      slots.show(all, all, fill, (index) => entries[index]?.one.name);
    },
  };
}
