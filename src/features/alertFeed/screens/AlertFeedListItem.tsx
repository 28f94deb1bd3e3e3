import type { FunctionComponent } from 'react';
import { useSelector, useStore } from 'react-redux';

import { useStateForCachableItem } from '@/auth/offline/useStateForCachableItem';
import { markItemAsRead } from '@/features/alerts/feed/slice';
import type { AlertFeedItem } from '@/features/alerts/feed/types';
import { getAlertById } from '@/features/alerts/selectors';
import type { AlertsRoot } from '@/features/alerts/slice';
import { NewsItem } from '@/features/news/components/NewsItem';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { hasCachedSymbol } from '@/features/prices/selectors';
import { ReportItem } from '@/features/reports/components/ReportItem';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { ALERT_FEED_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { getOutageConfig } from '@/store/menu/selectors';

import { ArticlePreview } from '../components/ArticlePreview';
import { OutagePreview } from '../components/OutagePreview';
import type { PreviewProps } from '../components/previewActions';
import { PricePreview } from '../components/PricePreview';
import { ReportPreview } from '../components/ReportPreview';
import { toArticle, toPriceSymbol, toReport } from '../feedRecords';
import { openArticle, openOutages } from '../openFromFeed';
import { OutageFeedItem } from './OutageFeedItem';

type AlertFeedSymbolItemProps = { item: PriceSymbol; onLongPress: () => void };

function AlertFeedSymbolItem({ item, onLongPress }: AlertFeedSymbolItemProps) {
  const { style, disabled } = useStateForCachableItem(item.Symbol, hasCachedSymbol);
  const open = () =>
    NavigationService.navigate(ALERT_FEED_ROUTES.AlertFeedPriceProfile, {
      id: item.Symbol,
      description: item.Description,
    });

  return (
    <SymbolItemContainer
      forceViewMode="compact"
      item={item}
      onLongPress={onLongPress}
      onPress={disabled ? undefined : open}
      style={style}
    />
  );
}

/** One notification: a press opens its subject, a long press a preview. */
export function AlertFeedListItem({ item }: { item: AlertFeedItem }) {
  const { dispatch, getState } = useStore<AlertsRoot>();
  const { isOfflineMode } = useOfflineModeInfo();
  const dashboard = useSelector(getOutageConfig);

  function preview<Props>(Card: FunctionComponent<Props & PreviewProps>, props: NoInfer<Props>) {
    if (isOfflineMode) return;
    if (!item.read) dispatch(markItemAsRead({ ids: [item.id] }));
    const alertId = getAlertById(item.sources[0]?.sourceData?.subscriptionId)(getState())?.Id;
    NavigationService.getOverlayManager()?.show({
      id: Overlays.PreviewCardDialog,
      params: {
        ScreenComponent: Card as FunctionComponent<PreviewProps>,
        props: { ...props, alertId, isAlertFeed: true },
      },
    });
  }

  switch (item.dataType) {
    case 'PRICING':
      return (
        <AlertFeedSymbolItem
          item={toPriceSymbol(item)}
          onLongPress={() => preview(PricePreview, { symbol: item.notification.symbol })}
        />
      );
    case 'NEWS': {
      const article = toArticle(item);
      return (
        <NewsItem
          item={article}
          onLongPress={() => preview(ArticlePreview, { item: article })}
          onPress={() => openArticle(article)}
          showShareAndBookmark={false}
        />
      );
    }
    case 'PUBLICATION':
      return (
        <ReportItem
          disabled={isOfflineMode}
          from="alertFeed"
          item={toReport(item)}
          onLongPress={() => preview(ReportPreview, { id: item.notification.id })}
          showFooter={false}
        />
      );
    case 'WRD-OUTAGES-YIELDS':
      return (
        <OutageFeedItem
          disabled={isOfflineMode}
          onLongPress={() => preview(OutagePreview, { item })}
          onPress={() => openOutages(dashboard?.route)}
          outage={item.notification}
        />
      );
  }
}
