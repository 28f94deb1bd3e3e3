import { AppConstants } from '@/constants/appConstants';
import { type DatePeriod, FilterTypes } from '@/constants/datePeriod';
import { t } from '@/i18n/t';

type PeriodPreset = {
  Name: string;
  Value: DatePeriod;
  Type: (typeof FilterTypes)[keyof typeof FilterTypes];
};

/** The periods that filters offer: one that the user sets. */
export const customPeriodFilterItems = (): PeriodPreset[] => [
  {
    Name: t('news.filter.period.custom'),
    Value: AppConstants.DEFAULT_NEWS_PERIOD,
    Type: FilterTypes.Custom,
  },
];
