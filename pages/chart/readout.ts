import type { IChartApi, ISeriesApi, SeriesType, Time } from 'lightweight-charts';

import type { ChartPageSettings } from '@/features/charts/chartPageTypes';

import { writeFigure } from '../charting/writeFigure';
import { followKeys } from './keys';
import { createSeasonalDayWriter, writeDate } from './times';

export type PlottedSeries = {
  api: ISeriesApi<SeriesType>;
  title?: string;
  color: string;
  decimals: number;
  /** The days of its points, in order. */
  days: string[];
  last: { time: string; value: number } | undefined;
};

const element = (tag: string, text: string, color?: string) => {
  const created = document.createElement(tag);
  created.textContent = text;
  if (color) created.style.color = color;
  return created;
};

/** Shows the day and the exact prices under the crosshair, or the latest ones. */
export function createReadout(
  chart: IChartApi,
  container: HTMLElement,
  series: ReadonlyMap<string, PlottedSeries>,
  { datePattern }: ChartPageSettings,
) {
  const box = document.createElement('div');
  box.className = 'readout';
  document.body.prepend(box);

  const show = (day: string | undefined, valueOf: (one: PlottedSeries) => number | undefined) => {
    if (!day) {
      box.replaceChildren();
      return;
    }
    const values = [...series].flatMap(([id, one]) => {
      const value = valueOf(one);
      if (value === undefined) return [];
      const price = element('b', writeFigure(value, one.decimals));
      return series.size > 1 ? [element('span', one.title ?? id, one.color), price] : [price];
    });
    box.replaceChildren(element('span', writeDate(day, datePattern)), ...values);
  };

  const showLast = () => {
    const days = [...series.values()].map(({ last }) => last?.time ?? '');
    const day = days.sort().at(-1);
    show(day, ({ last }) => (last?.time === day ? last?.value : undefined));
  };

  let pointed: Time | undefined;
  const showAt = (time?: Time) => {
    pointed = time;
    const index = time === undefined ? null : chart.timeScale().timeToIndex(time);
    if (index === null) {
      showLast();
      return;
    }
    show(String(time), ({ api }) => {
      const data = api.dataByIndex(index);
      return data && 'value' in data ? data.value : undefined;
    });
  };
  /** How often a hand has chosen a day, or left the chart. */
  let moves = 0;
  const follow = (time?: Time) => {
    moves += 1;
    showAt(time);
  };
  chart.subscribeCrosshairMove(({ time, point, sourceEvent }) =>
    point && !sourceEvent ? showAt(time) : follow(point && time),
  );

  // With the keyboard on the chart, screen readers say each change.
  box.id = 'readout';
  container.setAttribute('aria-labelledby', box.id);
  followKeys(chart, container, follow);

  /** A new day moves the others away from under the pointer. */
  const pointAt = (day: Time) => {
    const index = chart.timeScale().timeToIndex(day);
    if (index === null) return;
    for (const { api } of series.values()) {
      const data = api.dataByIndex(index);
      if (data && 'value' in data) chart.setCrosshairPosition(data.value, day, api);
    }
  };

  return {
    showLast,
    /** Call it before the points change, and what it returns after that: the pointed day stays. */
    holdDay() {
      const day = pointed;
      const showDay = () => {
        if (day !== undefined && day !== pointed) pointAt(day);
        showAt(day);
      };
      return () => {
        showDay();
        const before = moves;
        // Other prices can need a wider scale, which moves the days once the chart is drawn.
        requestAnimationFrame(() => {
          if (moves === before) showDay();
        });
      };
    },
  };
}

/** The day under the crosshair of a seasonal chart, which has no year. */
export function createDayTip(
  chart: IChartApi,
  container: HTMLElement,
  { language }: ChartPageSettings,
) {
  const writeDay = createSeasonalDayWriter(language);
  const tip = document.createElement('div');
  tip.className = 'day';
  tip.hidden = true;
  container.append(tip);

  chart.subscribeCrosshairMove(({ time, point }) => {
    tip.hidden = time === undefined || !point || point.x < 0 || point.y < 0;
    if (!tip.hidden) tip.textContent = writeDay(String(time));
  });
}
