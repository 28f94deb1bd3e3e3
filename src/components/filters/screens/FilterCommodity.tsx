import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getHeardsCommodityFilters } from '@/store/commonData/selectors';
import { fetchHeardsCommodityFilters } from '@/store/commonData/slice';

import { Loader } from '../../feedback/Loader';
import type { FilterEntry } from '../FilterModel';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import type { StateSelector } from '../StateSelector';
import { TreeFilter } from '../TreeFilter';

export type FilterCommodityParams = FilterScreenParams<readonly string[]> & {
  /** The commodities of heards, unless given. */
  commoditySelector?: StateSelector<readonly FilterEntry[]>;
  fetchCommodityAction?: () => UnknownAction;
};

/** The commodities of a list, as a tree. */
export function FilterCommodity() {
  const {
    commoditySelector = getHeardsCommodityFilters,
    fetchCommodityAction = fetchHeardsCommodityFilters,
    ...params
  } = useFilterParams<FilterCommodityParams>();
  const dispatch = useDispatch();
  const items = useSelector(commoditySelector);

  useEffect(
    () =>
      runOnNextFrame(() => {
        dispatch(fetchCommodityAction());
      }),
    [dispatch, fetchCommodityAction],
  );

  if (items.length === 0) return <Loader style={{ flex: 1 }} />;
  return (
    <TreeFilter
      {...params}
      items={items}
      searchPlaceholder={t('filtersCommon.commoditySearchPlaceholder')}
    />
  );
}
