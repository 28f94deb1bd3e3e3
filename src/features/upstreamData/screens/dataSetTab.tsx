import type { ComponentType } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { Error as ErrorView } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { t } from '@/i18n/t';

import { getQueryData } from '../slice';
import type { UpstreamDataSet } from '../types';
import { useUpstreamFilter } from '../useUpstreamFilter';

export type DataSetTabProps = { dataSet: UpstreamDataSet };

/** Without the list of data sets, that of a saved query is not known yet. */
function NoDataSet() {
  const { error, isLoading, refetch } = useUpstreamFilter().getRequest('dataSet');
  if (isLoading) return <Loader style={styles.loader} />;
  if (error) return <ErrorView error={error} onRetry={() => void refetch()} />;

  const title = t('upstreamData.emptyMsg');
  const message = t('upstreamData.emptyMsgDetails');
  return (
    <Empty
      accessibilityLabel={`${title} ${message}`}
      message={message}
      testId="upstream-empty"
      title={title}
    />
  );
}

/** A tab that shows the chosen data set, and starts anew for each. */
export const dataSetTab = (Content: ComponentType<DataSetTabProps>) =>
  SafeAreaViewHOC(function DataSetTab() {
    const { dataSet } = useSelector(getQueryData);
    return dataSet ? <Content key={dataSet.entryPoint} dataSet={dataSet} /> : <NoDataSet />;
  });

const styles = StyleSheet.create({
  loader: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
