import { toAlertInput } from '@/features/alerts/alertLists';
import { getWrittenContentTab } from '@/features/alerts/alertRecord';
import { withoutCounted } from '@/features/alerts/newsAlertCriteria';
import { getAlertById } from '@/features/alerts/selectors';
import type { AlertsRoot, AlertUpdate } from '@/features/alerts/slice';
import type { AlertInput } from '@/features/alerts/types';
import * as news from '@/features/news/selectors';

import * as editor from './selectors';

export type FiltersRoot = AlertsRoot & editor.EditorRoot & news.NewsRoot;

const readEditor = (state: FiltersRoot) => ({
  facetFilters: editor.getFacetFilters(state),
  filters: editor.getFilters(state),
});

/** What a new news alert watches: what the latest news are narrowed by, unless that was edited. */
export function getNewFilters(state: FiltersRoot): AlertInput {
  const feed = toAlertInput(news.getAlertList(state));
  const isEdited = editor.isFilterActive(state) || editor.getEditMode(state);
  return isEdited ? { ...feed, ...readEditor(state) } : feed;
}

/** What a stored news alert is to watch from now on; undefined if that was not edited. */
export function getChangedFilters(
  state: FiltersRoot,
  { id, routeName }: Pick<AlertUpdate, 'id' | 'routeName'>,
) {
  if (!editor.getEditMode(state)) return undefined;

  const tab = getWrittenContentTab(getAlertById(id)(state), routeName);
  const ownFacets = editor.getFacets(state);
  const feedFacets = news.getFacets(state);
  const hasOwnFacets = tab && tab !== 'news' ? ownFacets.length > 0 : feedFacets.length === 0;
  return {
    ...readEditor(state),
    initialFacets: hasOwnFacets ? withoutCounted(ownFacets) : feedFacets,
  };
}
