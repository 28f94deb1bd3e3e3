import type { NewsSearchItem } from '@/features/news/types';

import { createListArticleSelector } from '../../viewModels';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

const noItems: readonly NewsSearchItem[] = [];

/** The articles of a workspace widget, as they were when the sheet was opened. */
export function WrittenContentDetailsContainer(source: SourceProps) {
  const items = source.writtenContentItems ?? noItems;
  return (
    <NewsItemsList
      createSelector={({ Id }) =>
        createListArticleSelector(Id, () => items, { hasKeyPoints: true })
      }
      items={items}
      place={source}
      source={source}
    />
  );
}
