import { toLongDateText } from '@/utils/dateRanges';
import { dayjs } from '@/utils/dayjs';
import { onceADay } from '@/utils/onceADay';

/** The periods for which the watchlist widget can show prices. */
export const EnumTimeFilter = {
  NONE: 'None',
  FIVE_DAY: 'Rolling 5 Days',
  ONE_WEEK: 'One Week',
  ONE_MONTH: 'One Month',
  THREE_MONTH: 'Three Months',
  SIX_MONTH: 'Six Months',
  YTD: 'YTD',
  ONE_YEAR: 'One Year',
  TWO_YEAR: 'Two Years',
  FIVE_YEAR: 'Five Years',
  CUSTOM: 'Custom Range',
} as const;
export type EnumTimeFilter = (typeof EnumTimeFilter)[keyof typeof EnumTimeFilter];

/** The labels of the widgets' period filters. */
export const PeriodFilter = {
  NONE: 'None',
  FIVE_DAY: 'Rolling 5 Days',
  ONE_WEEK: 'One Week',
  ONE_MONTH: 'One Month',
  THREE_MONTHS: 'Three Months',
  SIX_MONTHS: 'Six Months',
  YTD: 'YTD',
  ONE_YEAR: 'One Year',
  TWO_YEARS: 'Two Years',
  FIVE_YEARS: 'Five Years',
  CUSTOM: 'Custom Date',
} as const;
export type PeriodFilter = (typeof PeriodFilter)[keyof typeof PeriodFilter];

/** The periods of heards, by the numbers under which workspaces store them. */
export const TimePeriod = {
  LAST_1_HOUR: 1,
  LAST_4_HOURS: 2,
  LAST_12_HOURS: 3,
  ONE_DAY: 4,
  CUSTOM: 5,
} as const;
export type TimePeriod = (typeof TimePeriod)[keyof typeof TimePeriod];

/** A choice of a period filter. */
export type PeriodOption<Type = PeriodFilter | TimePeriod> = {
  label: string;
  /** When it starts; of a custom period, its two ends. */
  value: string | readonly [string, string];
  type: Type;
  isDefault?: boolean;
};

const since = (type: PeriodFilter, start: dayjs.Dayjs): PeriodOption<PeriodFilter> => ({
  label: type,
  value: start.startOf('day').format(),
  type,
  isDefault: type === PeriodFilter.ONE_WEEK,
});

/** The periods of written content, counted from today. */
export const getDefaultTimePeriod = onceADay((now): readonly PeriodOption<PeriodFilter>[] => [
  since(PeriodFilter.ONE_WEEK, now.subtract(1, 'week')),
  since(PeriodFilter.ONE_MONTH, now.subtract(1, 'month')),
  since(PeriodFilter.THREE_MONTHS, now.subtract(3, 'month')),
  since(PeriodFilter.SIX_MONTHS, now.subtract(6, 'month')),
  since(PeriodFilter.YTD, now.startOf('year')),
  since(PeriodFilter.ONE_YEAR, now.subtract(1, 'year')),
  since(PeriodFilter.TWO_YEARS, now.subtract(2, 'year')),
  since(PeriodFilter.FIVE_YEARS, now.subtract(5, 'year')),
  {
    label: PeriodFilter.CUSTOM,
    value: [toLongDateText(now.subtract(1, 'day')), toLongDateText(now.endOf('day'))],
    type: PeriodFilter.CUSTOM,
  },
]);

const ONE_DAY_LABEL = 'One Day';

const heardsPeriod = (label: string, type: TimePeriod) => ({
  label,
  value: label,
  type,
  isDefault: type === TimePeriod.ONE_DAY,
});

/** The choices of the heards' period filter. */
export const periods: readonly (PeriodOption<TimePeriod> & { value: string })[] = [
  heardsPeriod('Last 1 Hour', TimePeriod.LAST_1_HOUR),
  heardsPeriod('Last 4 Hours', TimePeriod.LAST_4_HOURS),
  heardsPeriod('Last 12 Hours', TimePeriod.LAST_12_HOURS),
  heardsPeriod(ONE_DAY_LABEL, TimePeriod.ONE_DAY),
  heardsPeriod(PeriodFilter.CUSTOM, TimePeriod.CUSTOM),
];

const hoursBack: Partial<Record<number, number>> = {
  [TimePeriod.LAST_1_HOUR]: 1,
  [TimePeriod.LAST_4_HOURS]: 4,
  [TimePeriod.LAST_12_HOURS]: 12,
};

/** When a period of heards starts, in UTC. Any but the three short ones is a day. */
export const getPeriodStartValue = (type: number) =>
  dayjs.utc().subtract(hoursBack[type] ?? 24, 'hour');

/** A period of heards with its start, counted from now. */
export function getPeriodByLabel(label?: string): PeriodOption<TimePeriod> & { value: string } {
  const period = periods.find((known) => known.label === label);
  if (period && hoursBack[period.type]) {
    const { type } = period;
    return { label: period.label, type, value: getPeriodStartValue(type).format() };
  }
  const type = TimePeriod.ONE_DAY;
  return { label: ONE_DAY_LABEL, type, value: getPeriodStartValue(type).startOf('hour').format() };
}
