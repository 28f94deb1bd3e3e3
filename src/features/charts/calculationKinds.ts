/** The search from which a calculation was applied; the chart page includes it in its messages. */
export const calculationType = {
  search: 'Search By Filters',
  compare: 'Compare By Filters',
} as const;

/** How the chart's filter sheet is used. */
export const searchFilterType = {
  search: 'searchByFilters',
  compare: 'compareByFilters',
  editCalulation: 'editCalculation',
  filterSetting: 'filterSetting',
  calculations: 'calculations',
} as const;
export type SearchFilterType = (typeof searchFilterType)[keyof typeof searchFilterType];

/** Whether a key is that of a series made of others, which no watchlist can hold. */
export const isCalculatedKey = (key: string) => /UC_|AGGREGATE/.test(key);
