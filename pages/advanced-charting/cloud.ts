import {
  type CustomData,
  customSeriesDefaultOptions,
  type CustomSeriesOptions,
  type ICustomSeriesPaneView,
  type PaneRendererCustomData,
  type Time,
} from 'lightweight-charts';

/** The values of two lines on a day. */
type Gap = CustomData<Time> & { value?: number; other?: number };

const OPACITY = '33';

/** Colours the ground between two lines, in the colour of the upper one. */
export function createCloud(
  color: string,
  otherColor = color,
): ICustomSeriesPaneView<Time, Gap, CustomSeriesOptions> {
  let data: PaneRendererCustomData<Time, Gap> | undefined;

  return {
    renderer: () => ({
      draw(target, toHeight) {
        target.useMediaCoordinateSpace(({ context }) => {
          const { bars = [], visibleRange, barSpacing = 0 } = data ?? {};
          const first = visibleRange && bars[visibleRange.from];
          if (!first || visibleRange.from === visibleRange.to) return;
          const shown = bars
            .slice(Math.max(0, visibleRange.from - 1), visibleRange.to + 1)
            .map(({ time, originalData: { value = 0, other = 0 } }) => ({
              // The library places only the days in view; the two beside them stand where they were
              // seen last.
              x: first.x + (time - first.time) * barSpacing,
              one: toHeight(value) ?? 0,
              other: toHeight(other) ?? 0,
            }));
          shown.slice(1).forEach((end, index) => {
            const start = shown[index] ?? end;
            // Heights are counted from the top.
            context.fillStyle = (end.one <= end.other ? color : otherColor) + OPACITY;
            context.beginPath();
            context.moveTo(start.x, start.one);
            context.lineTo(end.x, end.one);
            context.lineTo(end.x, end.other);
            context.lineTo(start.x, start.other);
            context.fill();
          });
        });
      },
    }),
    update(next) {
      data = next;
    },
    priceValueBuilder: ({ value = 0, other = 0 }) => [value, other],
    isWhitespace: (item): item is CustomData<Time> => !('value' in item),
    defaultOptions: () => customSeriesDefaultOptions,
  };
}
