/*
 * Draws a cloud on a fake canvas and checks where its strips begin at the edges of the view.
 */
import { createCloud } from './cloud';

type Update = Parameters<ReturnType<typeof createCloud>['update']>;

test('a cloud goes on to the days beside the view, which the library leaves where they were', () => {
  const cloud = createCloud('#112233');
  const lefts: number[] = [];
  const context = {
    beginPath() {},
    moveTo: (x: number) => lefts.push(x),
    lineTo() {},
    fill() {},
  };
  const target = {
    useMediaCoordinateSpace: (draw: (scope: { context: unknown }) => void) => draw({ context }),
  };
  const bars = [500, 10, 20, 30, 900].map((x, time) => ({
    x,
    time,
    originalData: { time: '2024-03-05', value: 1, other: 2 },
    barColor: '',
  }));
  const data = { bars, barSpacing: 10, visibleRange: { from: 1, to: 4 }, conflationFactor: 1 };
  cloud.update(data as unknown as Update[0], {} as Update[1]);
  cloud.renderer().draw(target as never, ((value: number) => value) as never, false);
  // The stale 500 is not used: a day before the bar at 10, with a spacing of 10, is 0. Five bars
  // make four strips, the last from 30 to 40.
  expect(lefts).toEqual([0, 10, 20, 30]);
});
