import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { AGGridWebView, type GridHandle } from '@/components/grid/AGGridWebView';
import type { NativeGridParams } from '@/components/grid/gridPageTypes';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { useAppColors } from '@/hooks/useAppColors';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { writeTimes, writeTitleDays } from '../gridColumns';
import { getHistoricalGridData, getIsGridLoading } from '../selectors';

type HistoricalDataGridProps = {
  /** With `customMargin` it leaves room for a header that lies over the screen. */
  route?: { params?: { customMargin?: boolean } };
};

const gridParams: NativeGridParams = {
  contextMenuTabs: ['generalMenuTab', 'filterMenuTab', 'columnsMenuTab'],
  showRowGroupPanel: 'hide',
  sideBarConfig: {
    position: 'right',
    toolPanels: [
      {
        id: 'filters',
        labelDefault: 'All Filters',
        labelKey: 'filters',
        iconKey: 'filter',
        toolPanel: 'agFiltersToolPanel',
      },
      {
        id: 'columns',
        labelDefault: 'Columns',
        labelKey: 'columns',
        iconKey: 'columns',
        toolPanel: 'agColumnsToolPanel',
        toolPanelParams: { suppressRowGroups: true, suppressValues: true, suppressPivotMode: true },
      },
    ],
  },
};

/** The figures of a chart, from the last export of its page. */
export function HistoricalDataGrid({ route }: HistoricalDataGridProps) {
  const colors = useAppColors();
  const headerHeight = useHeaderHeight({ isHeader: true });
  const { colDefs, data } = useSelector(getHistoricalGridData);
  const isLoading = useSelector(getIsGridLoading);
  const { culture } = useSelector(getPreferences);
  const grid = useRef<GridHandle>(null);
  const rows = writeTimes(data, culture);
  const columns = writeTitleDays(colDefs, culture);

  // The grid stands beside a chart that moves.
  useEffect(() => grid.current?.setData(rows), [rows]);
  useEffect(() => grid.current?.setTitles(columns), [columns]);

  return (
    <SafeAreaView
      edges={['bottom', 'left', 'right']}
      style={[styles.fill, { backgroundColor: colors.panel }]}
    >
      <View style={[styles.panel, route?.params?.customMargin && { marginTop: headerHeight }]}>
        {isLoading ? (
          <Loader style={styles.fill} />
        ) : (
          <AGGridWebView
            // Its columns are those with which it starts.
            key={Object.keys(data[0] ?? {}).join()}
            additionalNativeGridParams={{ ...gridParams, columnDefs: columns }}
            data={rows}
            ref={grid}
            sourceFile="advanced-chart-grid"
            testID="historical-data-grid"
          />
        )}
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  panel: { flex: 1, padding: metrics.gridStep },
});
