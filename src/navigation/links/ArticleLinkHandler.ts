import { AppConstants } from '@/constants/appConstants';
import { NewsTab } from '@/constants/contentEnums';
import { hasCachedArticle } from '@/features/article/selectors';
import { getStore } from '@/hub/appStore';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlainText } from '@/records/articles/newsItemSummary';
import { newsApi } from '@/records/articles/service';
import type { ArticleResponse } from '@/records/articles/types';

import { type LinkHandler, MissingContent, type OpenFound } from './LinkHandler';
import { closeFront } from './overDashboard';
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
    if (!this.articleId) throw new MissingContent();
    return newsApi.getArticle(this.articleId, NewsTab.AllNews);
  }

  handle = async (open: OpenFound) => {
    const { BREAKING_NEWS_IMPORTANCE_LEVEL } = AppConstants;
    // What is being read stays.
    if (this.importantStory && Number(this.importantStory) === BREAKING_NEWS_IMPORTANCE_LEVEL) {
      return;
    }
    const Id = this.articleId;
    const isHeld = Id !== null && hasCachedArticle(getStore().getState(), Id);
    // What the device holds can be read at once, and the sheet asks for the newest version.
    const article: ArticleResponse = isHeld ? { Id } : await this.getArticle();
    open(getPlainText(article.Headline), () => {
      closeFront();
      NavigationService.getOverlayManager()?.show({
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
    });
  };

  handleInAppPreview = async () => {
    const itemData = await this.getArticle();
    NavigationService.getPushNotificationManager()?.show({
      itemType: 'articles',
      itemData,
    });
  };
}
