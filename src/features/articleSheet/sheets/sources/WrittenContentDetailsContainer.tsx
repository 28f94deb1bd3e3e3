import { LoadType } from '@/constants/contentEnums';
import { useWrittenContent } from '@/features/news/writtenContent/useWrittenContent';

import { createListArticleSelector } from '../../viewModels';
import { NewsItemsList } from './NewsItemsList';
import type { SourceProps } from './sourceTypes';

/** The articles of a workspace widget, and after them the further pages of its search. */
export function WrittenContentDetailsContainer(source: SourceProps) {
  const { writtenContentState: handed, writtenContentSearch: search } = source;
  // If the widget itself was loading a page, only the widget gets it.
  const { writtenContentState, fetchWrittenContent } = useWrittenContent(
    handed && { ...handed, loadType: LoadType.Idle },
  );

  return (
    <NewsItemsList
      createSelector={(item) =>
        createListArticleSelector(item.Id, () => [item], { hasKeyPoints: true })
      }
      items={writtenContentState.data}
      onEndReached={() => search && fetchWrittenContent({ ...search, loadType: LoadType.PageLoad })}
      place={source}
      source={source}
    />
  );
}
