import { AnalyticsLocation } from '@/constants/contentEnums';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { NewsSearchItem } from '@/records/articles/types';

export const openArticle = (item: NewsSearchItem) =>
  NavigationService.getOverlayManager()?.show({
    id: Overlays.NewsDetails,
    params: {
      itemId: item.Id,
      location: 'news',
      location_name: AnalyticsLocation.AlertFeed,
      sourceType: 'Default',
      selector: () => ({ data: [item] }),
    },
  });

export const openOutages = (url: string | undefined) =>
  NavigationService.navigate(MAIN_ROUTES.QuickSightAlertFeed, {
    Title: 'Outage',
    bookmarkName: 'Refined Products_Refinery Outages',
    serviceLine: 'Refined Products',
    topic: 'Refinery Outages',
    url,
  });
