import type { ColumnPickerItem } from '@/features/workspace/helpers/columns';
import { getWathlistPeriodRangeByFilterType } from '@/features/workspace/helpers/pricePeriods';
import type { WidgetData } from '@/features/workspace/types';
import { boolean, list, number, orElse, record, required, text } from '@/utils/shape';

const columnsShape = list(
  record<ColumnPickerItem>({
    label: orElse(text, ''),
    value: required(text),
    visible: orElse(boolean, false),
    order: orElse(number, 0),
  }),
);

const noColumns: readonly ColumnPickerItem[] = [];

export const getSavedColumns = ({ visibleColumns }: WidgetData) =>
  columnsShape.read(visibleColumns) ?? noColumns;

/** The days whose closing prices the tab shows, each in a column. */
export const getPriceDays = (data: WidgetData, now: number) =>
  getWathlistPeriodRangeByFilterType(
    text.read(data.addAdditionalPrices),
    text.read(data.additionalPricesStartDate),
    text.read(data.additionalPricesEndDate),
    now,
  ).data;
