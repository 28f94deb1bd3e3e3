import { t } from '@/i18n/t';

/** How to make a calculation, for somebody who has none, or has not searched for prices yet. */
export const getHowTo = () =>
  t('calculation.list.empty.howTo', {
    search: t('search.title'),
    prices: t('search.tabTitles.search/prices'),
    create: t('analyticsTemplate.contextMenuOption.newCalculation'),
  });
