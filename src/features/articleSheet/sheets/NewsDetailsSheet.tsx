import { type ComponentType, useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';

import { AnalyticsLocation } from '@/constants/contentEnums';
import { fetchArticle } from '@/features/article/newsDetails';
import { type ArticleData, NewsDetailsSourceType } from '@/features/article/types';
import { canReadOut } from '@/features/audible/readOutFlag';
import { useUnlockOrientationIfVisible } from '@/hooks/device/useUnlockOrientationIfVisible';
import { useKeptParams } from '@/hooks/useKeptParams';
import { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

import { NewsDetailsContextProvider } from '../components/NewsDetailsContext';
import type { NewsDetailsParams, ReadingPlace } from '../types';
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
  const { sourceType, newsTab, location, location_name } = params;
  const [opened] = useState(() => ({
    itemId: params.itemId,
    offsets: new Map<string, number>(),
    ...params.reading,
  }));
  const { itemId } = opened;
  const dispatch = useDispatch();
  const request = useArticleRequest(params);
  const [related, setRelated] = useState(opened.related && { ...opened.related, isShown: true });
  useUnlockOrientationIfVisible(visible);

  // Starts to load the article before the sheet is drawn.
  const requestFirst = useEffectEvent(() => {
    if (itemId && sourceType !== NewsDetailsSourceType.Bookmarks) {
      request(itemId, { isUrgent: true });
    }
  });
  useEffect(() => requestFirst(), []);

  const reading = useRef<ReadingPlace>(opened);
  useKeptParams(Overlays.NewsDetails, () => ({ reading: reading.current }));

  const openRelated = (item: ArticleData) => {
    const place = { item, offsets: new Map<string, number>() };
    setRelated({ ...place, isShown: true });
    reading.current = { ...reading.current, related: place };
    dispatch(fetchArticle(item.Id, newsTab, location, AnalyticsLocation.RelatedNews, true));
  };

  const Container = sourceType && containers[sourceType];
  const showAudio = sourceType === NewsDetailsSourceType.News && canReadOut();
  const { hideRelatedItems, hideTranslations } = params;
  const hidden = { hideRelatedItems, hideTranslations };

  return (
    <>
      <NewsDetailsContextProvider {...hidden} offsets={opened.offsets}>
        <NewsDetailsBottomSheet
          onDismiss={onDismiss}
          title={params.title || t('news.title')}
          visible={visible}
        >
          {Container && (
            <Container
              {...params}
              itemId={itemId}
              onPressRelatedNewsItem={openRelated}
              onRead={(id, items) => {
                reading.current = { ...reading.current, itemId: id, items };
              }}
              showAudio={showAudio}
            />
          )}
        </NewsDetailsBottomSheet>
      </NewsDetailsContextProvider>
      {related && (
        <NewsDetailsContextProvider {...hidden} offsets={related.offsets}>
          <NewsDetailsBottomSheet
            onDismiss={() => {
              setRelated({ ...related, isShown: false });
              reading.current = { ...reading.current, related: undefined };
            }}
            onHidden={() => setRelated(undefined)}
            slidesIn
            title={t('news.title')}
            visible={visible && related.isShown}
          >
            <NewsDetailsSingleContainer
              item={related.item}
              location={location}
              location_name={location_name}
              newsTab={newsTab}
            />
          </NewsDetailsBottomSheet>
        </NewsDetailsContextProvider>
      )}
    </>
  );
}

/** The article sheet as an overlay. Another article opens in a sheet of its own. */
export function NewsDetailsOverlay(props: NewsDetailsSheetProps) {
  return <NewsDetailsSheet key={`${props.sourceType} ${props.itemId}`} {...props} />;
}
