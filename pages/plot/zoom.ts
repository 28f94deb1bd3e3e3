import type { Chart, Scale } from 'chart.js';

import { frame } from './style';

type Place = { x: number; y: number };
type View = { whole: [number, number]; min: number; max: number };

/** In pixels. Fingers that are closer than this along an axis do not zoom it. */
const MIN_SPREAD = 30;
const WHEEL_RATE = 0.002;
/** The smallest share of an axis that can fill the chart, which limits the zoom. */
const MIN_SHARE = 0.002;

const isWhole = ({ whole: [low, high], min, max }: View) => max - min >= 0.999 * (high - low);

/** Two fingers or the wheel zoom a chart, and one finger moves it while zoomed. */
export function enableZoom(canvas: HTMLCanvasElement, onChange: (isZoomed: boolean) => void) {
  const fingers = new Map<number, Place>();
  const views = new Map<string, View>();
  let chart: Chart | undefined;

  /**
   * Zooms the axes of a direction by a factor, and moves what was at pixel `from` to pixel `to`.
   */
  function move(direction: keyof Place, from: number, to: number, factor: number) {
    for (const scale of Object.values(chart?.scales ?? {})) {
      if (scale.axis === direction) moveScale(scale, from, to, factor);
    }
  }

  function moveScale(scale: Scale, from: number, to: number, factor: number) {
    // An axis whose series are all hidden has no size and no range.
    if (!scale.width || !scale.height) return;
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
    apply(scale, view);
  }

  function apply({ id, type }: Scale, { min, max }: View) {
    // On a category axis, the range is in whole categories.
    const fit = type === 'category' ? Math.round : Number;
    Object.assign(chart?.options.scales?.[id] ?? {}, { min: fit(min), max: fit(max) });
  }

  function show() {
    const isZoomed = [...views.values()].some((view) => !isWhole(view));
    // What is out of view must not be drawn over the axes.
    if (chart) chart.options.clip = isZoomed ? undefined : frame.clip;
    chart?.update('none');
    onChange(isZoomed);
  }

  /** Moves a view to where its categories are now. */
  function moveLabels(view: View, before: unknown[], after: unknown[]) {
    const first = after.indexOf(before[Math.round(view.min)]);
    const last = after.indexOf(before[Math.round(view.max)]);
    if (first >= 0 && last >= first) Object.assign(view, { min: first, max: last });
  }

  const placeOf = (event: MouseEvent): Place => ({ x: event.offsetX, y: event.offsetY });

  canvas.addEventListener('pointerdown', (event) => {
    canvas.setPointerCapture(event.pointerId);
    fingers.set(event.pointerId, placeOf(event));
  });
  canvas.addEventListener('lostpointercapture', ({ pointerId }) => fingers.delete(pointerId));
  canvas.addEventListener('pointermove', (event) => {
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
  });
  canvas.addEventListener(
    'wheel',
    (event) => {
      event.preventDefault();
      const place = placeOf(event);
      const factor = Math.exp(-event.deltaY * WHEEL_RATE);
      for (const name of ['x', 'y'] as const) move(name, place[name], place[name], factor);
      show();
    },
    { passive: false },
  );

  return {
    reset() {
      for (const id of views.keys()) {
        Object.assign(chart?.options.scales?.[id] ?? {}, { min: undefined, max: undefined });
      }
      views.clear();
      show();
    },

    /** Turns to a chart that has taken the place of the one before, and keeps what was in view. */
    follow(next: Chart) {
      const before = chart?.data.labels ?? [];
      chart = next;
      for (const [id, view] of views) {
        const scale = chart.scales[id];
        if (!scale || isWhole(view)) {
          views.delete(id);
          continue;
        }
        if (scale.type === 'category') moveLabels(view, before, chart.data.labels ?? []);
        view.whole = [Math.min(scale.min, view.min), Math.max(scale.max, view.max)];
        apply(scale, view);
      }
      if (views.size > 0) show();
    },
  };
}
