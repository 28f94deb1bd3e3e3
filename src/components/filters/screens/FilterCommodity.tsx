import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getHeardsCommodityFilters } from '@/store/commonData/selectors';
import { fetchHeardsCommodityFilters } from '@/store/commonData/slice';
import { getOutcomeTypes } from '@/store/createApiAction';

import { Error } from '../../feedback/Error';
import { Loader } from '../../feedback/Loader';
import type { FilterEntry } from '../FilterModel';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import type { StateSelector } from '../StateSelector';
import { TreeFilter } from '../TreeFilter';
import { useStoreLoad } from '../useStoreLoad';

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
  const { error, load } = useStoreLoad(
    () => dispatch(fetchCommodityAction()),
    (type) => type === getOutcomeTypes(fetchCommodityAction().type).fail,
  );
  const loadAtStart = useEffectEvent(load);
  useEffect(() => runOnNextFrame(() => loadAtStart()), []);

  if (items.length === 0) {
    return error ? <Error error={error} onRetry={load} /> : <Loader style={{ flex: 1 }} />;
  }
  return (
    <TreeFilter
      {...params}
      items={items}
      searchPlaceholder={t('filtersCommon.commoditySearchPlaceholder')}
    />
  );
}
