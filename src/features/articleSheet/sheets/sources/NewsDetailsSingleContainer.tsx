import { useState } from 'react';

import type { NewsDetailsParams } from '../../types';
import { createSingleArticleSelector } from '../../viewModels';
import { NewsDetailsList } from '../pager/NewsDetailsList';
import { useArticleRequest } from './useArticleRequest';

export type NewsDetailsSingleContainerProps = Pick<
  NewsDetailsParams,
  'newsTab' | 'location' | 'location_name'
> & { item: { Id: string } };

/** A single article. The caller loads it. */
export function NewsDetailsSingleContainer({ item, ...place }: NewsDetailsSingleContainerProps) {
  const request = useArticleRequest(place);
  const [selector] = useState(() => createSingleArticleSelector(item.Id));

  return (
    <NewsDetailsList
      bounces={false}
      initialItemId={item.Id}
      items={[{ id: item.Id, selector, onRefresh: () => request(item.Id, { refresh: true }) }]}
      location={place.location}
      location_name={place.location_name}
      onChangeCurrentItem={() => {}}
    />
  );
}
