import { NewsTab } from '@/constants/contentEnums';
import { NewsItem } from '@/features/news/components/NewsItem';
import { Overlays } from '@/hub/names';
import type { ArticleResponse } from '@/records/articles/types';

import { showFromPush } from '../openFromPush';

type PNArticleViewProps = { item: ArticleResponse; onPress: () => void };

/** The article that a push is about. */
export function PNArticleView({ item, onPress }: PNArticleViewProps) {
  const open = () => {
    showFromPush({
      id: Overlays.NewsDetails,
      params: {
        itemId: item.Id,
        newsTab: NewsTab.AllNews,
        sourceType: 'Default',
        selector: () => ({ data: [item] }),
      },
    });
    onPress();
  };
  return <NewsItem item={item} onPress={open} showShareAndBookmark={false} showTags={false} />;
}
