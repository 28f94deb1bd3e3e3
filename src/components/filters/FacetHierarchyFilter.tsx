import type { Facet } from '@/constants/filters';
import { t, tName } from '@/i18n/t';

import { TreeFilter, type TreeFilterProps } from './TreeFilter';

export type FacetHierarchyFilterProps = Omit<TreeFilterProps, 'searchPlaceholder'> & {
  /** The facet whose values the tree shows. */
  item?: Pick<Facet, 'Name' | 'DisplayName'>;
};

/** The values of a facet, as a tree. */
export function FacetHierarchyFilter({ item, ...rest }: FacetHierarchyFilterProps) {
  const name = tName(item?.DisplayName ?? item?.Name ?? '').toLowerCase();
  return (
    <TreeFilter
      {...rest}
      searchPlaceholder={t('filtersCommon.searchPlaceHolderByName', { name })}
    />
  );
}
