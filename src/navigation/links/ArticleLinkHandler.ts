import { AppConstants } from '@/constants/appConstants';
import { NewsTab } from '@/constants/contentEnums';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { newsApi } from '@/records/articles/service';
import { isNoConnection } from '@/services/http/callEnd';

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

  private async getArticle() {
    return this.articleId && newsApi.getArticle(this.articleId, NewsTab.AllNews);
  }

  handle = async (isNewest: () => boolean) => {
    const article = await this.getArticle().catch((error: unknown) => {
      // The sheet opens the copy on the device, or asks for the article once there is a connection.
      if (this.articleId && isNoConnection(error)) return { Id: this.articleId };
      throw error;
    });
    if (!article || !isNewest()) return;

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
        itemId: article.Id,
        newsTab: NewsTab.AllNews,
        sourceType: 'Default',
        location: this.location || 'share',
        location_name: this.locationName,
        selector: () => ({ data: [article] }),
      },
    });
  };

  handleInAppPreview = async () => {
    const article = await this.getArticle();
    if (!article) return;
    NavigationService.getPushNotificationManager()?.show({
      itemType: 'articles',
      itemData: article,
    });
  };
}
