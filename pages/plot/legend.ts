import type { PlotEvent, PlotLook } from '@/components/pictures/plotPageTypes';
import type { AnalyticsChartOptions } from '@/utils/analyticsChartOptions';
import type { PlotSeries } from '@/utils/highchartProperties';

import { post } from '../bridge';
import { create, createIconButton } from '../grid/dom';
import { getColor } from './style';

type Series = PlotSeries | AnalyticsChartOptions['series'][number];

function createControls(series: AnalyticsChartOptions['series'][number], { texts }: PlotLook) {
  const data = { datasetId: series.dataset };
  return [
    !series.hideFilter &&
      createIconButton('filter', `${texts.filter} ${series.name}`, () =>
        post<PlotEvent>({ type: 'analyticsChartFilterOpen', data }),
      ),
    !series.hideOptions &&
      createIconButton('options', `${texts.options} ${series.name}`, () =>
        post<PlotEvent>({ type: 'analyticsChartOptionOpen', data }),
      ),
  ];
}

/** One entry for a series and those linked to it. Pressing it hides or shows them. */
export function createLegend(
  series: readonly Series[],
  look: PlotLook,
  toggle: (indexes: number[], isShown: boolean) => void,
) {
  const buttons = new Map<number, HTMLElement>();
  const getLink = (one: Series) => ('linkedTo' in one ? one.linkedTo : undefined);

  const entries = series.flatMap((one, index) => {
    if (getLink(one) !== undefined) return [];
    const id = 'id' in one ? one.id : undefined;
    const linked = series.flatMap((other, place) =>
      place === index || (id !== undefined && getLink(other) === id) ? place : [],
    );
    const mark = create('i');
    mark.style.background = getColor(one, index, look) ?? '';
    const hasControls = look.hasControls && 'dataset' in one;
    const button = create(
      'button',
      { className: 'entry', attributes: { type: 'button', title: one.name } },
      mark,
      create('span', { text: one.name }),
    );
    buttons.set(index, button);
    button.addEventListener('click', () => {
      const visible = button.getAttribute('aria-pressed') === 'true';
      button.setAttribute('aria-pressed', String(!visible));
      toggle(linked, !visible);
      if (hasControls)
        post<PlotEvent>({ type: 'analyticsChartToggleEye', data: { name: one.name, visible } });
    });
    return hasControls
      ? create('div', { className: 'row' }, button, ...createControls(one, look))
      : button;
  });

  return {
    element: create('div', { className: 'legend' }, ...entries),
    setShown: (index: number, isShown: boolean) =>
      buttons.get(index)?.setAttribute('aria-pressed', String(isShown)),
  };
}
