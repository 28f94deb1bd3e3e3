import { useState } from 'react';
import { useSelector } from 'react-redux';

import { AGGridWebView } from '@/components/grid/AGGridWebView';
import type { GridPageMessage } from '@/components/grid/gridPageTypes';
import { getPreferences } from '@/store/user/getPreferences';

import { getDatasetId, getFacetFields, getProvider, putEntry } from '../datasets';
import { getColumnSetting, getGridColumnInfo, getTable } from '../gridBuilders';
import type { ColumnSetting, DatasetFilter, SaveData } from '../types';

type AnalyticsDataGridProps = {
  result: Parameters<typeof getTable>[0];
  filterItem: DatasetFilter;
  decimals: number;
  columnsSettings: readonly ColumnSetting[];
  saveData: SaveData;
};

const toolPanels = [
  { id: 'filters', labelDefault: 'All Filters', labelKey: 'filters' },
  { id: 'columns', labelDefault: 'Columns', labelKey: 'columns' },
];

/** The grid of a loaded data set. Its page is told of the rows once; other rows need a new one. */
export function AnalyticsDataGrid({
  result,
  filterItem,
  decimals,
  columnsSettings,
  saveData,
}: AnalyticsDataGridProps) {
  const preferences = useSelector(getPreferences);
  const [table] = useState(() =>
    getTable(result, { facetFields: getFacetFields(filterItem), decimals, preferences }),
  );
  const dataset = getDatasetId(filterItem);
  const setting = columnsSettings.find((one) => one.dataset === dataset);

  const onEvent = (message: GridPageMessage) => {
    if (message.type !== 'onGridStateChange') return;
    const columnField = getColumnSetting(message.payload);
    saveData({
      columnsSettings: putEntry(columnsSettings, {
        dataset,
        provider: getProvider(filterItem),
        ...setting,
        columnField,
      }),
    });
  };

  return (
    <AGGridWebView
      additionalNativeGridParams={{
        contextMenuTabs: ['generalMenuTab'],
        columnDefs: getGridColumnInfo(table, setting?.columnField),
        showRowGroupPanel: 'hide',
        sideBarConfig: { toolPanels, position: 'right' },
        groupConfig: {
          groupDefaultExpanded: result.type === 'nonTimeSeries' ? -1 : 0,
          isGroupOpenByDefault: true,
        },
      }}
      data={table.rows}
      onEvent={onEvent}
      sourceFile="map-search"
      testID="analytics-grid"
    />
  );
}
