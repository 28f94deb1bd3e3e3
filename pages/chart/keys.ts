import {
  type IChartApi,
  type ISeriesApi,
  MismatchDirection,
  type SeriesType,
  type Time,
} from 'lightweight-charts';

type Point = { series: ISeriesApi<SeriesType>; time: Time; index: number; value: number };

const steps: Record<string, 1 | -1> = { ArrowRight: 1, ArrowLeft: -1 };

/** Lets the arrow keys move the crosshair from point to point, and tells its time. */
export function followKeys(chart: IChartApi, element: HTMLElement, onPoint: (time?: Time) => void) {
  /** The day that is shown. Its index changes when earlier days arrive. */
  let place: Time | undefined;
  element.tabIndex = 0;
  // Screen readers keep the arrow keys for themselves elsewhere.
  element.setAttribute('role', 'application');

  /** The nearest point of any line on that side of a bar, or on the bar itself. */
  function findPoint(bar: number, step: 1 | -1): Point | undefined {
    const side = step > 0 ? MismatchDirection.NearestRight : MismatchDirection.NearestLeft;
    const points = (chart.panes()[0]?.getSeries() ?? []).flatMap((series): Point[] => {
      const data = series.dataByIndex(bar, side);
      const index = data && chart.timeScale().timeToIndex(data.time);
      if (!data || index === null) return [];
      if ('value' in data) return [{ series, time: data.time, index, value: data.value }];
      return 'close' in data ? [{ series, time: data.time, index, value: data.close }] : [];
    });
    return points.sort((one, other) => step * (one.index - other.index))[0];
  }

  /** Without a step, it shows the last point in view. */
  function move(step?: 1 | -1) {
    const range = chart.timeScale().getVisibleLogicalRange();
    if (!range) return;
    const index = place === undefined ? null : chart.timeScale().timeToIndex(place, true);
    const point =
      step && index !== null ? findPoint(index + step, step) : findPoint(Math.floor(range.to), -1);
    if (!point) return;
    const { series, time, value } = point;
    place = time;
    const show = () => {
      if (place !== time) return;
      chart.setCrosshairPosition(value, time, series);
      onPoint(time);
    };
    show();
    const hidden = Math.min(point.index - range.from, 0) + Math.max(point.index - range.to, 0);
    if (hidden === 0) return;
    chart.timeScale().setVisibleLogicalRange({ from: range.from + hidden, to: range.to + hidden });
    // The library moves the days under the crosshair in the next frame.
    requestAnimationFrame(show);
  }

  element.addEventListener('focus', () => {
    if (element.matches(':focus-visible')) move();
  });
  element.addEventListener('keydown', (event) => {
    const step = steps[event.key];
    if (!step || event.altKey) return;
    event.preventDefault();
    move(step);
  });
  element.addEventListener('blur', () => {
    if (place === undefined) return;
    place = undefined;
    chart.clearCrosshairPosition();
    onPoint();
  });
}
