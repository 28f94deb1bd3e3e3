import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import type { PagingState } from '@/store/createPagingReducerHandler';
import type { GridColumnState } from '@/store/settings/slice';

export const CARD_ROWS = 20;
export const CARD_COLUMNS = 5;

/** The data that the full view of a widget passes to its card. */
export type StructuredCardData = {
  heardsData: PagingState<StructuredHeardRecord>;
  /** The first visible columns, if the user has arranged them. */
  columnDef?: readonly GridColumnState[];
};

export const toCardData = (
  list: PagingState<StructuredHeardRecord>,
  columns: readonly GridColumnState[] | undefined,
): StructuredCardData => ({
  heardsData: { ...list, data: list.data.slice(0, CARD_ROWS) },
  columnDef: columns?.filter(({ hide }) => !hide).slice(0, CARD_COLUMNS),
});
