import { AppConstants } from '@/constants/appConstants';
import { NewsTab } from '@/constants/contentEnums';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { newsApi } from '@/records/articles/service';

import type { LinkHandler } from './LinkHandler';
import { readArticleId } from './safeIds';

/** An article, which opens in the article sheet; breaking news has nothing to open. */
export class ArticleLinkHandler implements LinkHandler {
  private readonly articleId: string | null;

  constructor(
    text: string,
    private readonly importantStory = '',
    private readonly location = '',
    private readonly locationName = '',
  ) {
    this.articleId = readArticleId(text);
  }

  private async getItem() {
    const itemId = this.articleId;
    if (!itemId) return null;
    return { itemId, article: await newsApi.getArticle(itemId, NewsTab.AllNews) };
  }

  handle = async (isNewest: () => boolean) => {
    const item = await this.getItem();
    if (!item || !isNewest()) return;

    const overlays = NavigationService.getOverlayManager();
    overlays?.hide();
    const { BREAKING_NEWS_IMPORTANCE_LEVEL } = AppConstants;
    if (this.importantStory && Number(this.importantStory) === BREAKING_NEWS_IMPORTANCE_LEVEL) {
      return;
    }
    overlays?.show({
      id: Overlays.NewsDetails,
      mode: 'reset',
      params: {
        itemId: item.itemId,
        newsTab: NewsTab.AllNews,
        sourceType: 'Default',
        location: this.location || 'share',
        location_name: this.locationName,
        selector: () => ({ data: [item.article] }),
      },
    });
  };

  handleInAppPreview = async () => {
    const item = await this.getItem();
    if (!item) return;
    NavigationService.getPushNotificationManager()?.show({
      itemType: 'articles',
      itemData: item.article,
    });
  };
}
