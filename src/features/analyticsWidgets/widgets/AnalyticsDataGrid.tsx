import { AGGridWebView } from '@/components/grid/AGGridWebView';
import type { GridPageMessage } from '@/components/grid/gridPageTypes';

import { type AnalyticsDataInputs, useAnalyticsDataWidget } from '../useAnalyticsDataWidget';

const toolPanels = [
  { id: 'filters', labelDefault: 'All Filters', labelKey: 'filters' },
  { id: 'columns', labelDefault: 'Columns', labelKey: 'columns' },
];

/** The grid of a loaded data set. Its page gets the rows once; for other rows, mount a new grid. */
export function AnalyticsDataGrid(props: AnalyticsDataInputs) {
  const { pageNumber, columns, rows, onAddUpdateColSettings } = useAnalyticsDataWidget(props);

  const onEvent = (message: GridPageMessage) => {
    if (message.type === 'onGridStateChange') onAddUpdateColSettings(message.payload);
  };

  return (
    <AGGridWebView
      key={pageNumber}
      additionalNativeGridParams={{
        contextMenuTabs: ['generalMenuTab'],
        columnDefs: columns,
        showRowGroupPanel: 'hide',
        sideBarConfig: { toolPanels, position: 'right' },
        groupConfig: {
          groupDefaultExpanded: props.result.type === 'nonTimeSeries' ? -1 : 0,
          isGroupOpenByDefault: true,
        },
      }}
      data={rows}
      onEvent={onEvent}
      sourceFile="map-search"
      testID="analytics-grid"
    />
  );
}
