import { dequal } from 'dequal';

import { toAlertInput } from '@/features/alerts/alertLists';
import { findCriterion, getCriteria, getWrittenContentTab } from '@/features/alerts/alertRecord';
import { getNewsAlertCriteria } from '@/features/alerts/newsAlertCriteria';
import type { AlertsRoot } from '@/features/alerts/slice';
import type { Alert, AlertInput, AlertKeyValue } from '@/features/alerts/types';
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

/** The criteria of a stored news alert, with what was changed in the editor. */
export function getEditedCriteria(
  state: FiltersRoot,
  alert: Alert,
  routeName?: string,
): readonly AlertKeyValue[] {
  const criteria = getCriteria(alert);
  if (!editor.getEditMode(state)) return criteria;

  const tab = getWrittenContentTab(alert, routeName);
  const ownFacets = editor.getFacets(state);
  const feedFacets = news.getFacets(state);
  const hasOwnFacets = tab && tab !== 'news' ? ownFacets.length > 0 : feedFacets.length === 0;
  const input: AlertInput = {
    type: tab ? 'writtenContent' : 'news',
    screenName: tab,
    initialFacets: hasOwnFacets ? ownFacets : feedFacets,
  };
  const before = getNewsAlertCriteria({ ...input, ...editor.getStatus(state).ownFilters });
  const after = getNewsAlertCriteria({ ...input, ...readEditor(state) });
  const isSame = ({ Key }: AlertKeyValue) =>
    dequal(findCriterion(before, Key), findCriterion(after, Key));
  return [...criteria.filter(isSame), ...after.filter((criterion) => !isSame(criterion))];
}
