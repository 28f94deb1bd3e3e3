import type { ComponentType } from 'react';
import { useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { t } from '@/i18n/t';

import { getQueryData } from '../slice';
import type { UpstreamDataSet } from '../types';

export type DataSetTabProps = { dataSet: UpstreamDataSet };

/** A tab that shows the chosen data set, and starts anew for each. */
export const dataSetTab = (Content: ComponentType<DataSetTabProps>) =>
  SafeAreaViewHOC(function DataSetTab() {
    const { dataSet } = useSelector(getQueryData);
    if (dataSet) return <Content key={dataSet.entryPoint} dataSet={dataSet} />;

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
  });
