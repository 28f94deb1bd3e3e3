import { createSelector } from 'reselect';

import type { SettingsRoot } from '@/store/settings/selectors';
import type { GridColumnState } from '@/store/settings/slice';
import { getOwn } from '@/utils/getOwn';

import type { TopicColumn, TopicPagesRoot } from './types';

type Grid = { key: string; topicPageId?: string; gridId?: string };

const topicPagePrices = 'topic-page-prices';
const noColumns: GridColumnState[] = [];

/** The page decides which columns there are and what they are called, the user their order. */
function mergeColumns(stored: GridColumnState[], definitions?: TopicColumn[]) {
  if (!definitions?.length) return stored;

  const columns = definitions.map(({ column, title, visible }): GridColumnState => ({
    ...stored.find(({ colId }) => colId === column),
    colId: column,
    title,
    hide: !visible,
  }));
  if (columns.length !== stored.length) return columns;

  const inStoredOrder = stored.flatMap(
    ({ colId }) => columns.find((column) => column.colId === colId) ?? [],
  );
  const added = columns.filter((column) => !inStoredOrder.includes(column));
  return [...inStoredOrder, ...added];
}

/** The columns with which a grid opens, or null when its page keeps its own. */
export const getGridColumnState = ({ key, topicPageId, gridId }: Grid) => {
  const getStored = ({ settings }: SettingsRoot) => getOwn(settings.gridColumnStates, key);
  const getDefinitions = ({ topicPages }: TopicPagesRoot) =>
    topicPageId
      ? getOwn(topicPages, topicPageId)?.data?.tabs[0]?.grids.find(({ title }) => title === gridId)
          ?.columns
      : undefined;

  return createSelector(
    [getStored, getDefinitions],
    (stored, definitions): GridColumnState[] | null =>
      key === topicPagePrices && topicPageId && gridId
        ? mergeColumns(stored ?? noColumns, definitions)
        : (stored ?? null),
  );
};
