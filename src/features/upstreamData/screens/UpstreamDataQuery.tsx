import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { RetryLine } from '@/components/feedback/RetryLine';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { LineItem } from '@/components/rows/LineItem';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useListInsets } from '@/features/reports/useListInsets';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { getQueryData, resetQueryData } from '../slice';
import { useUpstreamFilter } from '../useUpstreamFilter';
import { WholeDataSetNote } from './WholeDataSetNote';

const rows = [
  { member: 'savedQuery', texts: 'savedQueries' },
  { member: 'dataType', texts: 'dataType' },
  { member: 'dataSet', texts: 'dataSet' },
] as const;

/** Three rows, each of which opens its choices. */
function Query() {
  const { headerOffset } = useListInsets(true);
  const queryData = useSelector(getQueryData);
  const { savedQuery, dataSet } = queryData;
  const dispatch = useDispatch();
  const filter = useUpstreamFilter();
  const dataSets = filter.getRequest('dataSet');

  // A query that was chosen early gets its data set when the list of them arrives.
  const isListed = filter.dataTypes.length > 0;
  const applySavedQuery = useEffectEvent(filter.getSelectedValuesByQuery);
  useEffect(() => {
    if (savedQuery && isListed) applySavedQuery(savedQuery);
  }, [savedQuery, isListed]);

  const open = ({ member, texts }: (typeof rows)[number]) =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.UpstreamQueryFilter,
      params: {
        queryView: { member, searchText: t(`upstreamData.${texts}.filter.searchPlaceholder`) },
      },
    });

  return (
    <View style={{ paddingTop: headerOffset }}>
      {dataSets.isError && (
        <RetryLine
          message={t('common.error.communicationMessage')}
          onRetry={() => void dataSets.refetch()}
        />
      )}
      {rows.map((row) => (
        <LineItem
          key={row.member}
          onPress={() => open(row)}
          rightIcon="Tavrin/arrow"
          subTitle={queryData[row.member]?.name}
          testId={`upstream-query-${row.member}`}
          title={t(`upstreamData.${row.texts}.title`)}
        />
      ))}
      <WholeDataSetNote />
      {(savedQuery || dataSet) && (
        <ResetFilterItem
          onPress={() => dispatch(resetQueryData({ data: { dataType: filter.dataTypes[0] } }))}
          title={t('common.reset')}
        />
      )}
    </View>
  );
}

export const UpstreamDataQuery = SafeAreaViewHOC(Query);
