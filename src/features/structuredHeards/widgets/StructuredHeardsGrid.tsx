import { useEffect, useRef } from 'react';

import {
  AGGridWebView,
  type AGGridWebViewProps,
  type GridHandle,
} from '@/components/grid/AGGridWebView';
import type { GridRow, NativeGridParams } from '@/components/grid/gridPageTypes';

import { toHeaderName } from '../records';
import { sendRecords } from './sendRecords';

const COLUMN_WIDTH = 200;
/** On a phone. */
const LEAST_WIDTH = 120;

/** A column for each field of a record; the later half of them is hidden at first. */
export function getGridParams(record: GridRow = {}): NativeGridParams {
  const fields = Object.keys(record);
  return {
    contextMenuTabs: ['generalMenuTab'],
    columnDefs: fields.map((field, place) => ({
      headerName: toHeaderName(field),
      field,
      resizable: true,
      namesRows: field === 'headline',
      minWidth: LEAST_WIDTH,
      width: COLUMN_WIDTH,
      flex: 1,
      lockPinned: true,
      type: 'medium',
      cellStyle: { 'text-align': 'left' },
      hide: place > fields.length / 2,
    })),
    showRowGroupPanel: 'hide',
    sideBarConfig: {
      toolPanels: [{ id: 'columns', labelDefault: 'Columns', labelKey: 'columns' }],
      position: 'right',
    },
  };
}

type StructuredHeardsGridProps = Pick<
  AGGridWebViewProps,
  'data' | 'isPending' | 'onEvent' | 'onLoadEnd'
>;

/** The table of the full view. New records do not change its columns and scroll position. */
export function StructuredHeardsGrid({ data, ...rest }: StructuredHeardsGridProps) {
  const grid = useRef<GridHandle>(null);
  const sent = useRef(data);
  useEffect(() => {
    if (grid.current) sendRecords(grid.current, sent.current, data);
    sent.current = data;
  }, [data]);

  return (
    <AGGridWebView
      {...rest}
      ref={grid}
      additionalNativeGridParams={getGridParams(data[0])}
      data={data}
      sourceFile="map-search"
    />
  );
}
