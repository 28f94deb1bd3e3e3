import type { Benchmark, Market } from '../markets/market';
import { formatAmount } from '../phrases';
import type { Random } from '../random';
import {
  circle,
  drawing,
  element,
  gradient,
  label,
  line,
  polygon,
  polyline,
  rect,
  type Point,
} from './svg';

const width = 960;
const height = 640;
const area = { left: 84, right: 916, top: 148, bottom: 548 };

const ink = '#10243e';
const soft = '#6b7a8f';
const grid = '#e3e8ef';
const colors = ['#0e7c86', '#e07a1f', '#3f5fb0', '#8a4f9e', '#3c9a5f', '#b8433a', '#8c97a6'];

export type ChartSubject = {
  title: string;
  subtitle: string;
  market: Market;
  random: Random;
  time: number;
};

/** Titles run over two lines at most. */
function splitTitle(title: string): string[] {
  const lines = [''];
  for (const word of title.split(' ')) {
    const last = lines.at(-1) ?? '';
    if (last.length + word.length > 56 && lines.length < 2) lines.push(word);
    else lines[lines.length - 1] = last ? `${last} ${word}` : word;
  }
  return lines;
}

function frame({ title, subtitle }: ChartSubject, parts: string[]) {
  const titles = splitTitle(title);
  const [size, step] = titles.length > 1 ? [24, 28] : [28, 0];
  return drawing(width, height, [
    rect(0, 0, width, height, '#ffffff'),
    rect(0, 0, width, 8, ink),
    ...titles.map((text, index) =>
      label(text, [44, 58 - step / 2 + index * step], { size, weight: 700, fill: ink }),
    ),
    label(subtitle, [44, 88 + step / 2], { size: 18, fill: soft }),
    ...parts,
    label('Source: Tavrin', [44, 612], { size: 15, fill: soft }),
  ]);
}

const monthName = (time: number, back: number) => {
  const date = new Date(time);
  date.setUTCDate(1);
  date.setUTCMonth(date.getUTCMonth() - back);
  return date.toLocaleString('en-GB', { month: 'short', year: '2-digit', timeZone: 'UTC' });
};

/** Random prices that look real: small steps, drawn back to the usual price. */
function walk(random: Random, { level }: Benchmark, length: number) {
  let value = level * (0.85 + random.next() * 0.3);
  return Array.from({ length }, () => {
    const step = (random.next() + random.next() + random.next() - 1.5) * 0.028;
    value += value * step + (level - value) * 0.012;
    return value;
  });
}

/** Round values for an axis that holds all of these. */
function makeScale(values: readonly number[]) {
  const [low, high] = [Math.min(...values), Math.max(...values)];
  const rough = (high - low || 1) / 4;
  const power = 10 ** Math.floor(Math.log10(rough));
  const step = ([1, 2, 2.5, 5, 10].find((factor) => factor * power >= rough) ?? 10) * power;
  const from = Math.floor(low / step) * step;
  const to = Math.ceil(high / step) * step;
  const toY = (value: number) =>
    area.bottom - ((value - from) / (to - from)) * (area.bottom - area.top);
  const ticks = Array.from(
    { length: Math.round((to - from) / step) + 1 },
    (_, index) => from + index * step,
  );
  const decimals = Math.max(0, -Math.floor(Math.log10(step) + 1e-9), step % 1 === 0 ? 0 : 1);
  const axis = ticks.flatMap((tick) => [
    line([area.left, toY(tick)], [area.right, toY(tick)], grid),
    label(formatAmount(tick, decimals), [area.left - 12, toY(tick) + 6], {
      size: 16,
      fill: soft,
      anchor: 'end',
    }),
  ]);
  return { toY, axis };
}

const spread = (index: number, length: number) =>
  area.left + (index / (length - 1)) * (area.right - area.left);

const timeAxis = (time: number, months: number) =>
  Array.from({ length: 5 }, (_, index) =>
    label(monthName(time, Math.round(months * (1 - index / 4))), [spread(index, 5), 576], {
      size: 16,
      fill: soft,
      anchor: index === 0 ? 'start' : index === 4 ? 'end' : 'middle',
    }),
  );

const makeKey = (names: readonly string[], y = 132) => {
  let x = area.left;
  return names.flatMap((name, index) => {
    const start = x;
    x += 42 + name.length * 9;
    return [
      circle(start + 7, y - 5, 6, colors[index] ?? ink),
      label(name, [start + 20, y], { size: 16 }),
    ];
  });
};

export function drawPriceHistory(subject: ChartSubject, benchmarks: Benchmark[]) {
  const { random, time } = subject;
  const series = benchmarks.map((benchmark) => walk(random, benchmark, 260));
  const { toY, axis } = makeScale(series.flat());
  const lines = series.map((values) =>
    values.map((value, index): Point => [spread(index, values.length), toY(value)]),
  );
  const [first = []] = lines;
  return frame(subject, [
    element('defs', {}, gradient('below', ['rgba(14,124,134,0.28)', 'rgba(14,124,134,0)'])),
    ...axis,
    ...(lines.length === 1
      ? [polygon([...first, [area.right, area.bottom], [area.left, area.bottom]], 'url(#below)')]
      : []),
    ...lines.map((points, index) => polyline(points, colors[index] ?? ink, 3)),
    ...lines.map((points, index) => {
      const [x, y] = points.at(-1) ?? [0, 0];
      return circle(x, y, 6, colors[index] ?? ink);
    }),
    ...timeAxis(time, 24),
    ...makeKey(benchmarks.map(({ name, unit }) => `${name}, ${unit}`)),
  ]);
}

export function drawStockLevels(subject: ChartSubject) {
  const { random, time } = subject;
  const weeks = 52;
  const base = random.int(40, 420);
  const usual = (week: number) => base * (1 + 0.16 * Math.sin((week / weeks) * Math.PI * 2 - 1));
  const all = Array.from({ length: weeks }, (_, week) => week);
  const high = all.map((week) => usual(week) * (1.09 + random.next() * 0.03));
  const low = all.map((week) => usual(week) * (0.86 + random.next() * 0.03));
  let drift = random.next() * 0.1 - 0.05;
  const now = all.map((week) => {
    drift += (random.next() - 0.5) * 0.03;
    return usual(week) * (1 + drift);
  });
  const { toY, axis } = makeScale([...high, ...low, ...now]);
  const toPoints = (values: number[]) =>
    values.map((value, week): Point => [spread(week, weeks), toY(value)]);
  return frame(subject, [
    ...axis,
    polygon([...toPoints(high), ...toPoints(low).toReversed()], '#cfdbe8'),
    polyline(toPoints(all.map(usual)), '#8c97a6', 2),
    polyline(toPoints(now), colors[0] ?? ink, 4),
    ...timeAxis(time, 12),
    ...makeKey(['This year']),
    rect(area.left + 150, 119, 22, 14, '#cfdbe8', 3),
    label('Five-year range', [area.left + 180, 132], { size: 16 }),
  ]);
}

/** Horizontal bars, the longest on top, with last year's value as a mark. */
export function drawShares(subject: ChartSubject, names: string[]) {
  const { random } = subject;
  const values = names.map((_, index) => (34 / (index + 1.4)) * (0.85 + random.next() * 0.3));
  values.sort((a, b) => b - a);
  const longest = values[0] ?? 1;
  const step = (area.bottom - area.top) / names.length;
  return frame(subject, [
    ...values.flatMap((value, index) => {
      const y = area.top + index * step;
      const length = (value / longest) * 600;
      const before = length * (0.8 + random.next() * 0.35);
      return [
        label(names[index] ?? '', [236, y + step / 2 + 6], { size: 19, anchor: 'end', fill: ink }),
        rect(250, y + step * 0.18, length, step * 0.64, colors[0] ?? ink, 3),
        rect(250 + before, y + step * 0.1, 4, step * 0.8, colors[1] ?? ink),
        label(`${value.toFixed(1)}%`, [262 + Math.max(length, before), y + step / 2 + 6], {
          size: 18,
          weight: 700,
        }),
      ];
    }),
    rect(250, 572, 4, 16, colors[1] ?? ink),
    label('A year ago', [264, 586], { size: 16 }),
  ]);
}

export function drawCalendar(subject: ChartSubject, sites: string[]) {
  const { random, time } = subject;
  const step = (area.bottom - area.top) / sites.length;
  const column = (area.right - 220) / 6;
  return frame(subject, [
    ...Array.from({ length: 7 }, (_, index) =>
      line([220 + index * column, area.top], [220 + index * column, area.bottom], grid),
    ),
    ...Array.from({ length: 6 }, (_, index) =>
      label(monthName(time, -index - 1), [220 + (index + 0.5) * column, 576], {
        size: 16,
        fill: soft,
        anchor: 'middle',
      }),
    ),
    ...sites.flatMap((site, index) => {
      const y = area.top + index * step;
      const start = 220 + random.next() * 4 * column;
      return [
        label(site, [206, y + step / 2 + 6], { size: 18, anchor: 'end', fill: ink }),
        rect(
          start,
          y + step * 0.22,
          column * (0.5 + random.next() * 1.4),
          step * 0.56,
          colors[index % 6] ?? ink,
          5,
        ),
      ];
    }),
  ]);
}

export function drawCapacity(subject: ChartSubject, regions: string[]) {
  const { random, time } = subject;
  const first = new Date(time).getUTCFullYear() + 1;
  const years = Array.from({ length: 8 }, (_, index) => first + index);
  const stacks = years.map((_, index) =>
    regions.map(() => (4 + random.next() * 18) * (index < 5 ? 1 + index * 0.2 : 1.6 - index * 0.1)),
  );
  const total = (stack: number[]) => stack.reduce((sum, value) => sum + value, 0);
  const { toY, axis } = makeScale([0, ...stacks.map(total)]);
  const column = (area.right - area.left) / years.length;
  return frame(subject, [
    ...axis,
    ...stacks.flatMap((stack, index) => {
      let below = 0;
      return stack.map((value, place) => {
        const top = toY(below + value);
        const bar = rect(
          area.left + (index + 0.18) * column,
          top,
          column * 0.64,
          toY(below) - top,
          colors[place] ?? ink,
        );
        below += value;
        return bar;
      });
    }),
    ...years.map((year, index) =>
      label(String(year), [area.left + (index + 0.5) * column, 576], {
        size: 16,
        fill: soft,
        anchor: 'middle',
      }),
    ),
    ...makeKey(regions),
  ]);
}

/** Bands from the sellers on the left to the buyer on the right, as wide as their share. */
export function drawRoutes(subject: ChartSubject, origins: string[], target: string) {
  const { random } = subject;
  const volumes = origins.map((_, index) => (60 / (index + 1.2)) * (0.8 + random.next() * 0.4));
  const sum = volumes.reduce((total, value) => total + value, 0);
  const free = area.bottom - area.top - 24 * (origins.length - 1);
  const middle = (area.top + area.bottom) / 2;
  let y = area.top;
  let end = middle - free / 2;
  return frame(subject, [
    ...origins.flatMap((origin, index) => {
      const thickness = ((volumes[index] ?? 0) / sum) * free;
      const [from, to] = [y, end];
      y += thickness + 24;
      end += thickness;
      const curve = (offset: number) =>
        Array.from({ length: 25 }, (_, step): Point => {
          const part = step / 24;
          const ease = part * part * (3 - 2 * part);
          return [260 + part * 430, from + (to - from) * ease + offset];
        });
      const color = colors[index % 6] ?? ink;
      return [
        polygon([...curve(0), ...curve(thickness).toReversed()], color, 0.5),
        rect(248, from, 12, thickness, color),
        label(origin, [234, from + thickness / 2 + 6], { size: 19, anchor: 'end', fill: ink }),
      ];
    }),
    rect(690, middle - free / 2, 14, free, ink),
    label(target, [720, middle - 4], { size: 22, weight: 700, fill: ink }),
    label(`${sum.toFixed(0)} cargoes`, [720, middle + 24], { size: 18, fill: soft }),
  ]);
}
