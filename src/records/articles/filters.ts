import { AppConstants } from '@/constants/appConstants';
import type { DatePair } from '@/constants/datePeriod';
import type { SearchFilters } from '@/constants/filters';

export const noFilters = {
  commodity: [],
  region: [],
  period: AppConstants.DEFAULT_NEWS_PERIOD,
  contentType: [],
  subject: [],
} satisfies SearchFilters;

/** The days between which a list is searched; two empty texts without a period. */
export const getPeriod = ({ period }: Pick<SearchFilters, 'period'>): DatePair =>
  typeof period === 'object' && period.length === 2 ? period : AppConstants.DEFAULT_NEWS_PERIOD;

export const hasPeriod = (filters: SearchFilters): boolean => getPeriod(filters).every(Boolean);
