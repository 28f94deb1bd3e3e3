import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';

import { AnalyticsLocation } from '@/constants/contentEnums';
import { fetchArticle } from '@/features/article/newsDetails';
import { type ArticleData, NewsDetailsSourceType } from '@/features/article/types';
import { canReadOut } from '@/features/audible/readOutFlag';
import { useUnlockOrientationIfVisible } from '@/hooks/device/useUnlockOrientationIfVisible';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

import { NewsDetailsContextProvider } from '../components/NewsDetailsContext';
import type { NewsDetailsParams } from '../types';
import { NewsDetailsBottomSheet } from './NewsDetailsBottomSheet';
import { CommonNewsDetailsContainer } from './sources/CommonNewsDetailsContainer';
import { NewsDetailsBookmarksContainer } from './sources/NewsDetailsBookmarksContainer';
import { NewsDetailsContainer } from './sources/NewsDetailsContainer';
import { NewsDetailsSearchNewsContainer } from './sources/NewsDetailsSearchNewsContainer';
import { NewsDetailsSingleContainer } from './sources/NewsDetailsSingleContainer';
import type { SourceProps } from './sources/sourceTypes';
import { SpotlightsDetailsContainer } from './sources/SpotlightsDetailsContainer';
import { useArticleRequest } from './sources/useArticleRequest';
import { WrittenContentDetailsContainer } from './sources/WrittenContentDetailsContainer';

const containers: Partial<Record<NewsDetailsSourceType, ComponentType<SourceProps>>> = {
  [NewsDetailsSourceType.News]: NewsDetailsContainer,
  [NewsDetailsSourceType.Bookmarks]: NewsDetailsBookmarksContainer,
  [NewsDetailsSourceType.SearchNews]: NewsDetailsSearchNewsContainer,
  [NewsDetailsSourceType.Default]: CommonNewsDetailsContainer,
  [NewsDetailsSourceType.Spotlight]: SpotlightsDetailsContainer,
  [NewsDetailsSourceType.WrittenContent]: WrittenContentDetailsContainer,
};

type NewsDetailsSheetProps = NewsDetailsParams & Pick<OverlayProps, 'visible' | 'onDismiss'>;

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.NewsDetails]: NewsDetailsParams & { itemId: string };
  }
}

/** The articles of a list, and above them the related article that was opened from one of them. */
export function NewsDetailsSheet({ visible, onDismiss, ...params }: NewsDetailsSheetProps) {
  const { sourceType, itemId, newsTab, location, location_name } = params;
  const dispatch = useDispatch();
  const request = useArticleRequest(params);
  const [related, setRelated] = useState<{ item: ArticleData; isShown: boolean }>();
  useUnlockOrientationIfVisible(visible);

  // Starts to load the article before the sheet is drawn.
  const requestFirst = useEffectEvent(() => {
    if (itemId && sourceType !== NewsDetailsSourceType.Bookmarks) {
      request(itemId, { isUrgent: true });
    }
  });
  useEffect(() => requestFirst(), []);

  const openRelated = (item: ArticleData) => {
    setRelated({ item, isShown: true });
    dispatch(fetchArticle(item.Id, newsTab, location, AnalyticsLocation.RelatedNews, true));
  };

  const Container = sourceType && containers[sourceType];
  const showAudio = sourceType === NewsDetailsSourceType.News && canReadOut();

  return (
    <NewsDetailsContextProvider
      hideRelatedItems={params.hideRelatedItems}
      hideTranslations={params.hideTranslations}
    >
      <NewsDetailsBottomSheet
        onDismiss={onDismiss}
        title={params.title || t('news.title')}
        visible={visible}
      >
        {Container && (
          <Container
            {...params}
            onDismiss={onDismiss}
            onPressRelatedNewsItem={openRelated}
            showAudio={showAudio}
          />
        )}
      </NewsDetailsBottomSheet>
      {related && (
        <NewsDetailsBottomSheet
          onDismiss={() => setRelated({ ...related, isShown: false })}
          onHidden={() => setRelated(undefined)}
          slidesIn
          title={t('news.title')}
          visible={related.isShown}
        >
          <NewsDetailsSingleContainer
            item={related.item}
            location={location}
            location_name={location_name}
            newsTab={newsTab}
          />
        </NewsDetailsBottomSheet>
      )}
    </NewsDetailsContextProvider>
  );
}

/** The article sheet as an overlay. Another article opens in a sheet of its own. */
export function NewsDetailsOverlay(props: NewsDetailsSheetProps) {
  return <NewsDetailsSheet key={`${props.sourceType} ${props.itemId}`} {...props} />;
}
