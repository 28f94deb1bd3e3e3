import { getOwn } from '@/utils/getOwn';

type SortOrder = Record<string, number>;

/** What a slice keeps while its lists are renamed and put in order. */
export type EditModeState = {
  sortListOrder: SortOrder;
  /**
   * The name being typed, by the id of its list. There is none before the first change, so that a
   * list which is not renamed here keeps the name that another device gives it meanwhile.
   */
  editMode: Record<string, { name?: string }>;
  sortItems: Record<string, SortOrder>;
};

type Keyed = { key: string };
type WithEditMode = Pick<EditModeState, 'editMode'>;

const toOrder = (list: readonly Keyed[] | null | undefined, position: (index: number) => number) =>
  Object.fromEntries((list ?? []).map(({ key }, index) => [key, position(index)]));

/**
 * Reducer steps for lists that the user names and orders; those that take a state write into it.
 */
export const editModeHelper = {
  getDefaults: (): EditModeState => ({ sortListOrder: {}, editMode: {}, sortItems: {} }),

  setSortOrder: (list?: readonly Keyed[] | null): SortOrder => toOrder(list, (index) => index),

  /** Puts the items ahead of all that `setSortOrder` has numbered. */
  setNegativeSortOrder: (list?: readonly Keyed[] | null, offset = 0): SortOrder =>
    toOrder(list, (index) => 0 - offset - index),

  startEditMode(state: WithEditMode, id: string) {
    state.editMode[id] = {};
  },

  /** Ends the renaming and gives the name that was typed, if any. */
  endEditModeSuccess(state: WithEditMode, id: string): string | undefined {
    const name = getOwn(state.editMode, id)?.name;
    delete state.editMode[id];
    return name;
  },

  setEditModeName(state: WithEditMode, { id, value }: { id: string; value: string }) {
    const entry = getOwn(state.editMode, id);
    if (entry) entry.name = value;
  },
};
