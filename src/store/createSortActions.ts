import { createAction } from '@reduxjs/toolkit';

/** One place in an order: the id of a list or of an item, as text. */
export type OrderEntry = { key: string };

/**
 * The actions that reorder a user's lists and the items of one list. `Lists` and `Items` are what
 * a failed change puts back.
 */
export function createSortActions<Lists, Items, Entry extends OrderEntry = OrderEntry>(
  prefix: string,
) {
  type ItemsOrder = { id: string; itemsOrder: OrderEntry[] };

  return {
    setListsSortOrder: createAction(
      `${prefix}/setSortOrder`,
      (order: Entry[], localSorting = true) => ({ payload: order, meta: { localSorting } }),
    ),
    setListsSortOrderSuccess: createAction<Entry[]>(`${prefix}/setSortOrder-success`),
    setListsSortOrderFail: createAction(
      `${prefix}/setSortOrder-fail`,
      (error: unknown, prevOrder: Lists) => ({ payload: { error, prevOrder }, error }),
    ),
    setItemsSortOrder: createAction(
      `${prefix}/set-order-items`,
      ({ id, itemsOrder }: ItemsOrder) => ({ payload: { id, itemsOrder } }),
    ),
    setItemsSortOrderSuccess: createAction<ItemsOrder>(`${prefix}/set-order-items-success`),
    setItemsSortOrderFail: createAction(
      `${prefix}/set-order-items-fail`,
      (error: unknown, prevOrder: Items, id: string) => ({
        payload: { error, prevOrder, id },
        error,
      }),
    ),
  };
}
