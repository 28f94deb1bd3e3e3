import type { Chart } from 'chart.js';

type Place = { x: number; y: number };
type AxisName = keyof Place;

/** Fingers that are closer than this along an axis do not stretch it. */
const MIN_SPREAD = 30;
const WHEEL_RATE = 0.002;
/** The least share of an axis that can fill the chart. */
const MIN_SHARE = 0.002;

/** Lets one finger move a chart that is enlarged, and two fingers or the wheel enlarge it. */
export function enableZoom(chart: Chart, onChange: (isZoomed: boolean) => void) {
  const fingers = new Map<number, Place>();
  const views: Partial<Record<AxisName, { whole: [number, number]; min: number; max: number }>> =
    {};

  /** Enlarges an axis by a factor, and brings what was at one pixel to another. */
  function move(name: AxisName, from: number, to: number, factor: number) {
    const scale = chart.scales[name];
    const options = chart.options.scales?.[name];
    if (!scale || !options) return;
    const view = (views[name] ??= {
      whole: [scale.min, scale.max],
      min: scale.min,
      max: scale.max,
    });
    const [low, high] = view.whole;
    const span = view.max - view.min;
    const next = Math.min(Math.max(span / factor, (high - low) * MIN_SHARE), high - low);
    const anchor = view.min + scale.getDecimalForPixel(from) * span;
    view.min = Math.min(Math.max(anchor - scale.getDecimalForPixel(to) * next, low), high - next);
    view.max = view.min + next;
    // Categories are counted.
    const fit = scale.type === 'category' ? Math.round : Number;
    Object.assign(options, { min: fit(view.min), max: fit(view.max) });
  }

  function show() {
    chart.update('none');
    onChange(
      Object.values(views).some(({ whole, min, max }) => max - min < 0.999 * (whole[1] - whole[0])),
    );
  }

  const placeOf = (event: MouseEvent): Place => ({ x: event.offsetX, y: event.offsetY });
  const listening = new AbortController();
  const { signal } = listening;
  const { canvas } = chart;

  canvas.addEventListener(
    'pointerdown',
    (event) => {
      canvas.setPointerCapture(event.pointerId);
      fingers.set(event.pointerId, placeOf(event));
    },
    { signal },
  );
  canvas.addEventListener('lostpointercapture', ({ pointerId }) => fingers.delete(pointerId), {
    signal,
  });
  canvas.addEventListener(
    'pointermove',
    (event) => {
      const before = fingers.get(event.pointerId);
      if (!before) return;
      const now = placeOf(event);
      const other = [...fingers].find(([id]) => id !== event.pointerId)?.[1];
      fingers.set(event.pointerId, now);
      if (!other && !views.x) return;
      for (const name of ['x', 'y'] as const) {
        if (!other) {
          move(name, before[name], now[name], 1);
          continue;
        }
        const [was, is] = [Math.abs(before[name] - other[name]), Math.abs(now[name] - other[name])];
        const factor = Math.min(was, is) < MIN_SPREAD ? 1 : is / was;
        move(name, (before[name] + other[name]) / 2, (now[name] + other[name]) / 2, factor);
      }
      show();
    },
    { signal },
  );
  canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const place = placeOf(event);
      const factor = Math.exp(-event.deltaY * WHEEL_RATE);
      for (const name of ['x', 'y'] as const) move(name, place[name], place[name], factor);
      show();
    },
    { signal, passive: false },
  );

  return {
    reset() {
      for (const name of ['x', 'y'] as const) {
        delete views[name];
        Object.assign(chart.options.scales?.[name] ?? {}, { min: undefined, max: undefined });
      }
      show();
    },
    stop: () => listening.abort(),
  };
}
