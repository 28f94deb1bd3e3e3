import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector, useStore } from 'react-redux';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { MAIN_ROUTES, UPSTREAM_DATA_TABS } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';

import { toDataType } from '../dataSets';
import { getQueryData, resetQueryData, updateQueryOffset, type UpstreamDataRoot } from '../slice';
import { useUpstreamFilter } from '../useUpstreamFilter';
import { UpstreamDataGrid } from './UpstreamDataGrid';
import { UpstreamDataQuery } from './UpstreamDataQuery';
import { UpstreamDataSummary } from './UpstreamDataSummary';

type TabName = (typeof UPSTREAM_DATA_TABS)[keyof typeof UPSTREAM_DATA_TABS];

type UpstreamDataParams = {
  initialRoute?: TabName;
  /** The id of the data set with which the page was saved. */
  dataSetId?: string;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.UpstreamData]: UpstreamDataParams | undefined;
  }
}

/**
 * Lets the user choose and view a data set. The choice stays until the user resets it or signs out;
 * a saved page brings its own.
 */
export function UpstreamDataNavigator({ route }: ScreenProps<typeof MAIN_ROUTES.UpstreamData>) {
  const dispatch = useDispatch();
  const store = useStore<UpstreamDataRoot>();
  const { dataTypes, findDataSet } = useUpstreamFilter();
  const firstType = dataTypes[0]?.name;
  const dataSetId = route.params?.dataSetId;

  useEffect(() => {
    // Until the data set of a saved page is found, there is no other in its place.
    if (dataSetId) dispatch(resetQueryData({ data: {} }));
    return () => void dispatch(updateQueryOffset({ action: 'reset' }));
  }, [dataSetId, dispatch]);

  const start = useEffectEvent(() => {
    // Chosen on an earlier visit, or while the list of data sets was loading.
    const { savedQuery, dataType } = getQueryData(store.getState());
    if (savedQuery || dataType) return;
    const dataSet = findDataSet(dataSetId);
    const type = dataSet?.dataTypeName ?? firstType;
    dispatch(resetQueryData({ data: { dataType: type ? toDataType(type) : undefined, dataSet } }));
  });
  useEffect(() => start(), [firstType, dataSetId]);

  return (
    <TopTabs initialRouteName={route.params?.initialRoute}>
      <TopTab
        component={UpstreamDataQuery}
        name={UPSTREAM_DATA_TABS.Query}
        options={{ tabBarLabel: t('upstreamData.tabLabels.query') }}
      />
      <TopTab
        component={UpstreamDataSummary}
        name={UPSTREAM_DATA_TABS.Summary}
        options={{ tabBarLabel: t('upstreamData.tabLabels.summary') }}
      />
      <TopTab
        component={UpstreamDataGrid}
        name={UPSTREAM_DATA_TABS.Grid}
        options={{ tabBarLabel: t('upstreamData.tabLabels.grid') }}
      />
    </TopTabs>
  );
}

/** Saves the page with the data set that is chosen on it. */
function UpstreamDataFavoriteIcon({ routeParams }: { routeParams?: UpstreamDataParams }) {
  const { dataSet } = useSelector(getQueryData);
  return (
    <FavoritePageIcon
      id={dataSet ? `upstreamData/${dataSet.id}` : 'upstreamData'}
      name={dataSet?.name ?? t('upstreamData.title')}
      route={MAIN_ROUTES.UpstreamData}
      routeParams={{ ...routeParams, dataSetId: dataSet?.id }}
    />
  );
}

export const getUpstreamDataOptions = (input: HeaderInput<typeof MAIN_ROUTES.UpstreamData>) =>
  createHeaderOptions(input, {
    title: t('upstreamData.title'),
    right: <UpstreamDataFavoriteIcon routeParams={input.route.params} />,
  });
