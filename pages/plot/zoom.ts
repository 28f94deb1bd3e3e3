import type { Chart, Scale } from 'chart.js';

type Place = { x: number; y: number };
type View = { whole: [number, number]; min: number; max: number };

/** In pixels. Fingers that are closer than this along an axis do not zoom it. */
const MIN_SPREAD = 30;
const WHEEL_RATE = 0.002;
/** The smallest share of an axis that can fill the chart, which limits the zoom. */
const MIN_SHARE = 0.002;

/** Two fingers or the wheel zoom the chart, and one finger moves it while zoomed. */
export function enableZoom(chart: Chart, onChange: (isZoomed: boolean) => void) {
  const fingers = new Map<number, Place>();
  const views = new Map<string, View>();

  /**
   * Zooms the axes of a direction by a factor, and moves what was at pixel `from` to pixel `to`.
   */
  function move(direction: keyof Place, from: number, to: number, factor: number) {
    for (const scale of Object.values(chart.scales)) {
      if (scale.axis === direction) moveScale(scale, from, to, factor);
    }
  }

  function moveScale(scale: Scale, from: number, to: number, factor: number) {
    const options = chart.options.scales?.[scale.id];
    // An axis whose series are all hidden has no size and no range.
    if (!options || !scale.width || !scale.height) return;
    const view = views.get(scale.id) ?? {
      whole: [scale.min, scale.max],
      min: scale.min,
      max: scale.max,
    };
    views.set(scale.id, view);
    const [low, high] = view.whole;
    const span = view.max - view.min;
    const next = Math.min(Math.max(span / factor, (high - low) * MIN_SHARE), high - low);
    const anchor = view.min + scale.getDecimalForPixel(from) * span;
    view.min = Math.min(Math.max(anchor - scale.getDecimalForPixel(to) * next, low), high - next);
    view.max = view.min + next;
    // On a category axis, the range is in whole categories.
    const fit = scale.type === 'category' ? Math.round : Number;
    Object.assign(options, { min: fit(view.min), max: fit(view.max) });
  }

  function show() {
    chart.update('none');
    onChange(
      [...views.values()].some(({ whole, min, max }) => max - min < 0.999 * (whole[1] - whole[0])),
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
      if (!other && views.size === 0) return;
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
      for (const id of views.keys()) {
        Object.assign(chart.options.scales?.[id] ?? {}, { min: undefined, max: undefined });
      }
      views.clear();
      show();
    },
    stop: () => listening.abort(),
  };
}
