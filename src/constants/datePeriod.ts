export const FilterTypes = {
  YTD: 'YTD',
  Custom: 'Custom',
  Duration: 'Duration',
} as const;

/** Two date texts, either of which may be empty. */
export type DatePair = readonly [from: string, to: string];

/** The value of a period filter: from and to, the year to date, or a number of days. */
export type DatePeriod = DatePair | typeof FilterTypes.YTD | number;
