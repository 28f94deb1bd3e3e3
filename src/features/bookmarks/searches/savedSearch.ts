import type { FacetFilters } from '@/constants/filters';
import type { SearchTab } from '@/hub/names';
import { isSameName } from '@/utils/compare';

import type { ShownRecord } from '../records/itemRecords';
import { getPage, type SearchItem } from './changes';
import { readCriteria, type SavedFilters } from './criteria';
import { getQueryParamFromUrl, getSearchTabFromBookmark } from './pages';

/** A saved search with all that reopens it. */
export type SavedSearch = SearchItem & {
  /** The id of the record for its page; empty until the service has created it. */
  id: string;
  /** `name` is the page's. */
  configKey: { name: string };
  /** The name of its folder. */
  category: string;
  searchString: string;
  tab: SearchTab;
  facetFilters: FacetFilters;
  filters: SavedFilters;
};

/** Two pages can have searches with the same label. */
export const getSearchKey = ({ configKey, name }: Pick<SavedSearch, 'configKey' | 'name'>) =>
  `${configKey.name}\n${name}`;

/** Whether two labels are the same to a reader. */
export const isSameLabel = (one: string, other: string) => isSameName(one.trim(), other.trim());

/** The searches in the records; one whose text cannot be read is left out. */
export const toSavedSearches = (records: ShownRecord<SearchItem>[]): SavedSearch[] =>
  records.flatMap((record) => {
    const page = getPage(record);
    return record.payload.bookmarks.flatMap(({ category }) =>
      category.items.flatMap((item) => {
        const searchString = getQueryParamFromUrl(item.url);
        if (searchString === undefined) return [];
        return {
          ...item,
          ...readCriteria(page, item.criterias),
          id: record.id,
          configKey: { name: page },
          category: category.name,
          searchString,
          tab: getSearchTabFromBookmark(page),
        };
      }),
    );
  });
