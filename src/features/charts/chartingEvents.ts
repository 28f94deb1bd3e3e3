import { rowShape } from '@/records/series/shapes';
import { getOwn } from '@/utils/getOwn';
import {
  anything,
  boolean,
  isRecord,
  list,
  record,
  required,
  type Shape,
  text,
} from '@/utils/shape';

import type { ChartingEvent, TrackedSymbol } from './chartingPageTypes';
import type { ExportRow } from './types';

/** The shape of an event with one required member. */
export const holding = (name: string, shape: Shape<unknown>) =>
  record<Record<string, NonNullable<unknown>>>({
    [name]: required(shape as Shape<NonNullable<unknown>>),
  });

export const withoutMembers = anything;

export const chartingEventShapes = {
  onChartReady: withoutMembers,
  onChartImportRequested: withoutMembers,
  onTokenRefused: withoutMembers,
  onNotification: holding('data', text),
  onExportFailed: holding('data', text),
  onImageExport: holding('data', text),
  onTrackSymbol: holding(
    'data',
    record<TrackedSymbol>({
      name: required(text),
      market_data_category: text,
      description: text,
      delivery_region: text,
      commodity: text,
    }),
  ),
  onAddGiftedSymbol: holding('symbol', text),
  onAddSymbol: record<{ symbol: string; isGifted?: boolean }>({
    symbol: required(text),
    isGifted: boolean,
  }),
  onChartExport: holding('data', anything),
  onExportCSV: holding('rowData', record<{ data: ExportRow[] }>({ data: list(rowShape) })),
  onRowsChanged: holding('data', list(rowShape)),
  onLoadChart: holding('chartId', text),
  onRemoveChart: holding('id', text),
  onUnsavedWork: holding('isUnsaved', boolean),
  onUpdateLayout: record<{ id: string; configData: object }>({
    id: required(text),
    configData: required(holding('configKey', holding('name', text))),
  }),
};

/** Whether it is one of those that every page has. */
export const isChartingEvent = (event: { type: string }): event is ChartingEvent =>
  Object.hasOwn(chartingEventShapes, event.type);

/** A message of the page, if it is a known event and has the required members. */
export function readPageEvent<Event extends { type: string }>(
  shapes: Record<Event['type'], Shape<unknown>>,
  message: unknown,
) {
  if (!isRecord(message) || typeof message.type !== 'string') return undefined;
  return getOwn<Shape<unknown>>(shapes, message.type)?.read(message) as Event | undefined;
}
