import { type ComponentType, useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';

import { AnalyticsLocation } from '@/constants/contentEnums';
import { canReadOut } from '@/features/audible/readOutFlag';
import { useUnlockOrientationIfVisible } from '@/hooks/useUnlockOrientationIfVisible';
import type { OverlayProps } from '@/hub/hosts';
import { t } from '@/i18n/t';

import { CommonNewsDetailsContainer } from '../sources/CommonNewsDetailsContainer';
import { NewsDetailsBookmarksContainer } from '../sources/NewsDetailsBookmarksContainer';
import { NewsDetailsContainer } from '../sources/NewsDetailsContainer';
import { NewsDetailsSingleContainer } from '../sources/NewsDetailsSingleContainer';
import {
  NewsDetailsSearchNewsAutocompleteContainer,
  NewsDetailsSearchNewsContainer,
} from '../sources/searchContainers';
import type { SourceProps } from '../sources/sourceTypes';
import { SpotlightsDetailsContainer } from '../sources/SpotlightsDetailsContainer';
import { useArticleRequest } from '../sources/useArticleRequest';
import { WrittenContentDetailsContainer } from '../sources/WrittenContentDetailsContainer';
import { fetchArticle } from '../state/newsDetails';
import { type ArticleData, type NewsDetailsParams, NewsDetailsSourceType } from '../types';
import { NewsDetailsBottomSheet } from './NewsDetailsBottomSheet';
import { NewsDetailsContextProvider, useNewsDetailsContext } from './NewsDetailsContext';

const containers: Record<NewsDetailsSourceType, ComponentType<SourceProps>> = {
  [NewsDetailsSourceType.News]: NewsDetailsContainer,
  [NewsDetailsSourceType.Bookmarks]: NewsDetailsBookmarksContainer,
  [NewsDetailsSourceType.SearchNews]: NewsDetailsSearchNewsContainer,
  [NewsDetailsSourceType.SearchNewsAutocomplete]: NewsDetailsSearchNewsAutocompleteContainer,
  [NewsDetailsSourceType.Default]: CommonNewsDetailsContainer,
  [NewsDetailsSourceType.Spotlight]: SpotlightsDetailsContainer,
  [NewsDetailsSourceType.WrittenContent]: WrittenContentDetailsContainer,
};

type NewsDetailsSheetProps = NewsDetailsParams & Pick<OverlayProps, 'visible' | 'onDismiss'>;

/** The articles of a list, and above them the related article that was opened from one of them. */
export function NewsDetailsSheet({ visible, onDismiss, ...params }: NewsDetailsSheetProps) {
  const { sourceType, newsTab, location, location_name } = params;
  const dispatch = useDispatch();
  const request = useArticleRequest(params);
  const { memory, relatedNewsItem, setRelatedNewsItem } = useNewsDetailsContext();
  /** The article on which the list opens, anew after each related article. */
  const [itemId, setItemId] = useState(params.itemId);
  useUnlockOrientationIfVisible(visible);

  // The article is on its way before the sheet is.
  const requestFirst = useEffectEvent(() => {
    if (itemId && sourceType !== NewsDetailsSourceType.Bookmarks) {
      request(itemId, { isUrgent: true });
    }
  });
  useEffect(() => requestFirst(), []);

  const openRelated = ({ Id, Headline, UpdatedDate }: ArticleData) => {
    setRelatedNewsItem({ Id, Headline, UpdatedDate });
    dispatch(fetchArticle(Id, newsTab, location, AnalyticsLocation.RelatedNews, true));
  };
  const closeRelated = () => {
    memory.startReturn();
    setItemId(memory.getCurrentItemId() ?? params.itemId);
    setRelatedNewsItem(null);
  };
  const dismiss = () => {
    onDismiss();
    memory.setCurrentItemId(undefined);
  };

  const Container = sourceType && containers[sourceType];
  const isMainShown = visible && !relatedNewsItem;
  const showAudio = sourceType === NewsDetailsSourceType.News && canReadOut();

  return (
    <>
      <NewsDetailsBottomSheet
        onDismiss={dismiss}
        title={params.title || t('news.title')}
        visible={isMainShown}
      >
        {isMainShown && Container && (
          <Container
            {...params}
            itemId={itemId}
            onChangeCurrentItem={memory.setCurrentItemId}
            onDismiss={dismiss}
            onPressRelatedNewsItem={openRelated}
            showAudio={showAudio}
          />
        )}
      </NewsDetailsBottomSheet>
      <NewsDetailsBottomSheet
        onDismiss={closeRelated}
        title={t('news.title')}
        visible={relatedNewsItem !== null}
      >
        {relatedNewsItem && (
          <NewsDetailsSingleContainer
            item={relatedNewsItem}
            location={location}
            location_name={location_name}
            newsTab={newsTab}
          />
        )}
      </NewsDetailsBottomSheet>
    </>
  );
}

/** The article sheet as an overlay. Another article opens in a sheet of its own. */
export function NewsDetailsOverlay(props: NewsDetailsSheetProps) {
  const { sourceType, itemId, hideRelatedItems, hideTranslations } = props;
  return (
    <NewsDetailsContextProvider
      key={`${sourceType} ${itemId}`}
      hideRelatedItems={hideRelatedItems}
      hideTranslations={hideTranslations}
    >
      <NewsDetailsSheet {...props} />
    </NewsDetailsContextProvider>
  );
}
