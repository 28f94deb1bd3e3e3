import type { IChartApi } from 'lightweight-charts';

/** With less than a working week, the line has no recognisable shape. */
const LEAST_BARS = 5;

/** Zooms the time axis with two fingers, around the point between them. */
export function followPinches(chart: IChartApi, element: HTMLElement) {
  let start: { distance: number; from: number; to: number; share: number } | null = null;
  let frame = 0;

  const measure = ({ touches }: TouchEvent) => {
    const [one, other] = [touches[0], touches[1]];
    if (!one || !other) return null;
    const { left } = element.getBoundingClientRect();
    return {
      distance: Math.max(1, Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY)),
      middle: (one.clientX + other.clientX) / 2 - left,
    };
  };

  const begin = (event: TouchEvent) => {
    const fingers = measure(event);
    const range = chart.timeScale().getVisibleLogicalRange();
    start = fingers &&
      range && {
        distance: fingers.distance,
        from: range.from,
        to: range.to,
        share: Math.min(1, fingers.middle / chart.timeScale().width()),
      };
  };

  const move = (event: TouchEvent) => {
    const fingers = measure(event);
    if (!start || !fingers) return;
    event.preventDefault();
    event.stopPropagation();
    const { distance, from, to, share } = start;
    const length = Math.max(LEAST_BARS, ((to - from) * distance) / fingers.distance);
    const fixed = from + (to - from) * share;
    cancelAnimationFrame(frame);
    frame = requestAnimationFrame(() =>
      chart.timeScale().setVisibleLogicalRange({
        from: fixed - length * share,
        to: fixed + length * (1 - share),
      }),
    );
  };

  element.addEventListener('touchstart', begin, { capture: true, passive: true });
  element.addEventListener('touchmove', move, { capture: true, passive: false });
  element.addEventListener('touchend', begin, { capture: true, passive: true });
}
