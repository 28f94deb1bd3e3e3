import { useEffect } from 'react';
import { useDispatch } from 'react-redux';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { TopTab, TopTabs } from '@/components/screen/TopTabs';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { MAIN_ROUTES, UPSTREAM_DATA_TABS } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';

import { toDataType } from '../dataSets';
import { resetQueryData } from '../slice';
import { useUpstreamFilter } from '../useUpstreamFilter';
import { UpstreamDataGrid } from './UpstreamDataGrid';
import { UpstreamDataQuery } from './UpstreamDataQuery';
import { UpstreamDataSummary } from './UpstreamDataSummary';

type TabName = (typeof UPSTREAM_DATA_TABS)[keyof typeof UPSTREAM_DATA_TABS];

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.UpstreamData]: { initialRoute?: TabName } | undefined;
  }
}

/** Lets the user choose and view a data set. Each visit starts with the first data type. */
export function UpstreamDataNavigator({ route }: ScreenProps<typeof MAIN_ROUTES.UpstreamData>) {
  const dispatch = useDispatch();
  const firstType = useUpstreamFilter().dataTypes[0]?.name;

  useEffect(() => {
    const data = { dataType: firstType ? toDataType(firstType) : undefined };
    const reset = () => void dispatch(resetQueryData({ data }));
    reset();
    return reset;
  }, [firstType, dispatch]);

  return (
    <TopTabs initialRouteName={route.params?.initialRoute}>
      <TopTab component={UpstreamDataQuery} name={UPSTREAM_DATA_TABS.Query} />
      <TopTab component={UpstreamDataSummary} name={UPSTREAM_DATA_TABS.Summary} />
      <TopTab component={UpstreamDataGrid} name={UPSTREAM_DATA_TABS.Grid} />
    </TopTabs>
  );
}

export function getUpstreamDataOptions(input: HeaderInput<typeof MAIN_ROUTES.UpstreamData>) {
  const title = t('upstreamData.title');
  const right = (
    <FavoritePageIcon
      id="upstreamData"
      name={title}
      route={MAIN_ROUTES.UpstreamData}
      routeParams={input.route.params}
    />
  );
  return createHeaderOptions(input, { title, right });
}
