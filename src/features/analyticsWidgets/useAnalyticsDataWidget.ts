import { useState } from 'react';
import { useSelector } from 'react-redux';

import { getPreferences } from '@/store/user/getPreferences';

import { getDatasetId, getFacetFields, getProvider, putEntry } from './datasets';
import { getGridColumnInfo, getTable } from './gridBuilders';
import type { ColumnField, ColumnSetting, DatasetFilter, SaveData } from './types';

export type AnalyticsDataInputs = {
  result: Parameters<typeof getTable>[0];
  filterItem: DatasetFilter;
  decimals: number;
  columnsSettings: readonly ColumnSetting[];
  saveData: SaveData;
};

/** The rows of a data set, built once, and its columns as the user arranges them. */
export function useAnalyticsDataWidget({
  result,
  filterItem,
  decimals,
  columnsSettings,
  saveData,
}: AnalyticsDataInputs) {
  const preferences = useSelector(getPreferences);
  const [table] = useState(() =>
    getTable(result, { facetFields: getFacetFields(filterItem), decimals, preferences }),
  );
  const dataset = getDatasetId(filterItem);
  const setting = columnsSettings.find((one) => one.dataset === dataset);

  function onAddUpdateColSettings(columnField: ColumnField[]) {
    const entry = { dataset, provider: getProvider(filterItem), ...setting, columnField };
    saveData({ columnsSettings: putEntry(columnsSettings, entry) }, { columnsSettings });
  }

  return {
    columns: getGridColumnInfo(table, setting?.columnField),
    rows: table.rows,
    onAddUpdateColSettings,
  };
}
