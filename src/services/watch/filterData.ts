import { contentTypes } from '@/constants/contentEnums';
import type { DatePair, DatePeriod } from '@/constants/datePeriod';
import { getLanguageParams } from '@/store/user/getLanguageParams';
import { getCurrentPreferences } from '@/store/user/getPreferences';
import { getFromDateToDateEmptyFormat } from '@/utils/dateRanges';

type Values = readonly string[];

/** The filters last applied to a news list, as its filter sheet hands them back. */
export type AppliedNewsFilters = {
  /** The chosen values by the display name of their facet. */
  facets?: Readonly<Record<string, Values | string | undefined>>;
  filters?: {
    subject?: Values;
    contentType?: Values;
    region?: Values;
    commodity?: Values;
    keyword?: string;
    period?: DatePeriod | readonly [];
  };
};

/** The watch only knows periods between two days. */
const isPair = (period: DatePeriod | readonly [] | undefined): period is DatePair =>
  Array.isArray(period) && period.length === 2;

/** The search that the watch sends for news by itself. */
export function createFilterData({ facets = {}, filters = {} }: AppliedNewsFilters) {
  const [fromDate, toDate] = getFromDateToDateEmptyFormat(
    isPair(filters.period) ? filters.period : ['', ''],
    getCurrentPreferences(),
  );

  return {
    subject: facets.Subject ?? filters.subject,
    contentType:
      facets['Content Type'] ?? (filters.contentType?.length ? filters.contentType : contentTypes),
    geography: facets.Geography ?? filters.region ?? [],
    commodity: facets.Commodity ?? filters.commodity,
    sector: facets['Key Sector'] ?? [],
    query: filters.keyword ?? '',
    fromDate,
    toDate,
    ...getLanguageParams(),
  };
}
