import { useReducer, useState } from 'react';
import { useSelector } from 'react-redux';

import { useOtherChanges } from '@/features/workspace/useOtherChanges';
import { getPreferences } from '@/store/user/getPreferences';

import { getDatasetId, getFacetFields, getProvider, putEntry } from './datasets';
import { getColumnSetting, getGridColumnInfo, getTable } from './gridBuilders';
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

  const columns = getGridColumnInfo(table, setting?.columnField);
  // The page keeps the columns that it starts with, so another one is needed for those of another
  // device.
  const [pageNumber, startAnotherPage] = useReducer((count: number) => count + 1, 0);
  const noteOwn = useOtherChanges(setting?.columnField, startAnotherPage);

  function onAddUpdateColSettings(state: Parameters<typeof getColumnSetting>[0]) {
    const columnField = getColumnSetting(state, table);
    const before =
      noteOwn(columnField) ??
      getColumnSetting(
        columns.map(({ field, hide }) => ({ colId: field, hide })),
        table,
      );
    const withFields = (fields: ColumnField[]) => ({
      columnsSettings: putEntry(columnsSettings, {
        dataset,
        provider: getProvider(filterItem),
        ...setting,
        columnField: fields,
      }),
    });
    saveData(withFields(columnField), withFields(before));
  }

  return {
    pageNumber,
    columns,
    rows: table.rows,
    onAddUpdateColSettings,
  };
}
