import { toCalendarDay } from '@/features/analytics/rules/formats';
import type { DataPoint } from '@/features/analytics/types';
import type { PlotPoint } from '@/features/charts/chartPageTypes';
import { tName } from '@/i18n/t';
import type { ThemeName } from '@/theme/colors';
import { groupBy } from '@/utils/compare';
import { dayjs } from '@/utils/dayjs';
import { readDecimal } from '@/utils/decimals';
import { getCalendarDay, readDate } from '@/utils/readDate';

import { type AnalyticChartSeries, getSeriesColor, roundTo } from './lines';

type DatedPoint = PlotPoint & { day: dayjs.Dayjs };

const BAND_YEARS = 5;

/** The colours of the light theme cannot be seen on a dark background. */
const bandColors = {
  light: { average: '#000000', max: '#006100', min: '#b90000' },
  dark: { average: '#ffffff', max: '#4cbb5c', min: '#ff6b6b' },
};

/** The points with a date and a number; their time leaves out the year. */
const readPoints = (points: readonly DataPoint[]) =>
  points.flatMap((point): DatedPoint[] => {
    const day = dayjs(readDate(toCalendarDay(point.date)));
    const value = readDecimal(point.value);
    return day.isValid() && value !== undefined ? [{ day, time: day.format('MMM-DD'), value }] : [];
  });

/** The groups by ascending number; within each the points keep their order. */
const groupInOrder = (points: readonly DatedPoint[], getNumber: (day: dayjs.Dayjs) => number) =>
  [...groupBy(points, ({ day }) => String(getNumber(day)))].sort(
    ([one], [other]) => Number(one) - Number(other),
  );

/** One line for each calendar year, the oldest first. */
export function getYearSeries(
  points: readonly DataPoint[],
  theme: ThemeName,
): AnalyticChartSeries[] {
  const inOrder = readPoints(points).sort((one, other) => one.day.diff(other.day));
  return groupInOrder(inOrder, (day) => day.year()).map(([year, group], index) => ({
    mediumDescription: year,
    color: getSeriesColor(theme, index),
    data: group.map(({ time, value }) => ({ time, value })),
  }));
}

/** The five whole years before the one in which the period ends. */
export function getHistoryWindow(periodEnd: string | undefined) {
  const year = dayjs(periodEnd ? readDate(periodEnd) : undefined).year();
  return {
    From: `${year - BAND_YEARS}-01-01T00:00:00.000Z`,
    To: `${year - 1}-12-31T00:00:00.000Z`,
  };
}

/** The ISO week, except that New Year's Day always opens the first. */
function getWeek(day: dayjs.Dayjs): number {
  if (day.month() === 0 && day.date() === 1) return 1;
  const date = dayjs.utc(getCalendarDay(day));
  const thursday = date.add(3 - ((date.day() + 6) % 7), 'day');
  return Math.floor(thursday.diff(thursday.startOf('year'), 'day') / 7) + 1;
}

const isLastDay = ({ day }: DatedPoint) => day.month() === 11 && day.date() === 31;

/** The average, the highest and the lowest value of each week over all years of the history. */
export function getBandSeries(
  history: readonly DataPoint[],
  theme: ThemeName,
): AnalyticChartSeries[] {
  const points = readPoints(history);
  const weeks = groupInOrder(
    points.filter((point) => !isLastDay(point)),
    getWeek,
  ).map(([, week]) => week);
  if (weeks.length === 0) return [];
  weeks.at(-1)?.push(...points.filter(isLastDay).slice(-1));

  const average = weeks.map((week) => ({
    time: week[0].time,
    value: roundTo(2, week.reduce((sum, { value }) => sum + value, 0) / week.length),
  }));
  const getExtremes = (sign: 1 | -1) =>
    weeks.map((week) =>
      week
        .map(({ time, value }) => ({ time, value: roundTo(2, value) }))
        .reduce((best, point) => (sign * point.value > sign * best.value ? point : best)),
    );

  const color = bandColors[theme];
  return [
    {
      mediumDescription: tName('5 year Average'),
      color: color.average,
      data: average,
      isBand: true,
    },
    {
      mediumDescription: tName('5 year Max'),
      color: color.max,
      data: getExtremes(1),
      isBand: true,
    },
    {
      mediumDescription: tName('5 year Min'),
      color: color.min,
      data: getExtremes(-1),
      isBand: true,
    },
  ];
}
