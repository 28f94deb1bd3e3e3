import { useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import type { AlertSymbol } from '@/features/alerts/types';
import { useHandleAlertPress } from '@/features/alerts/useHandleAlertPress';
import type { ProfileTab } from '@/features/priceProfiles/components/profileParams';
import { usePriceProfile } from '@/features/priceProfiles/usePriceProfile';
import { useAddToWatchlist } from '@/features/watchlists/useAddToWatchlist';
import { useAlertsContext } from '@/hooks/context/useAlertsContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useShare } from '@/hooks/useShare';
import { ALERT_FEED_ROUTES, MAIN_ROUTES, PRICE_PROFILE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { sharePrice } from '@/services/share/shareLink';
import { getUserFlags } from '@/store/user/selectors';
import { BottomOffset, metrics } from '@/theme/metrics';

import { PreviewActionIcons } from './PreviewActionIcons';
import { getManageRow, type PreviewProps } from './previewActions';
import { BOTTOM_ROW_HEIGHT, PreviewCard, ROW_HEIGHT } from './PreviewCard';
import { PricePreviewContent } from './PricePreviewContent';

export type PricePreviewProps = PreviewProps & {
  symbol: string;
  /** The row on which the bell of `contentOnly` sets an alert. */
  item?: AlertSymbol;
  /** A row of glyphs in place of the frame, for cards that stand side by side. */
  contentOnly?: boolean;
};

const FRAME_HEIGHT = 3 * ROW_HEIGHT + BOTTOM_ROW_HEIGHT + 4 * metrics.gridStep;

/** The preview of a price, with its actions. */
export function PricePreview({ symbol, item, contentOnly = false, ...preview }: PricePreviewProps) {
  const { isAlertFeed, onDismiss } = preview;
  const window = useWindowDimensions();
  const { isTablet } = useTabletContext();
  const { getEnvironment } = useAlertsContext();
  const { symbolMetadata } = usePriceProfile(symbol);
  const { onAddToWatchlist } = useAddToWatchlist();
  const { hasWatchListAccess } = useSelector(getUserFlags);
  const { isAlerted, handleAlertPress } = useHandleAlertPress({ type: 'prices', item });
  const description = symbolMetadata?.Description ?? '';
  const share = useShare(() => sharePrice({ id: symbol, description }));

  const afterDismissal = (act: () => void) => () => {
    onDismiss?.();
    act();
  };

  const open = (initialRoute?: ProfileTab) =>
    afterDismissal(() => {
      const params = { id: symbol, initialRoute, description };
      if (isAlertFeed) NavigationService.navigate(ALERT_FEED_ROUTES.AlertFeedPriceProfile, params);
      else NavigationService.navigate(MAIN_ROUTES.PriceProfile, params);
    });

  const addToWatchlist = () => {
    const params = { navigateBackOnCancel: true, navigateToWatchlistRoute: false };
    onAddToWatchlist(symbolMetadata ?? { Symbol: symbol }, BottomOffset.small, params);
  };

  if (contentOnly) {
    return (
      <>
        <PricePreviewContent height={isTablet ? 410 : 330} symbol={symbol} />
        <PreviewActionIcons
          actionItems={[
            { icon: 'share', callback: share },
            { icon: 'tab_news', callback: open(PRICE_PROFILE_TABS.Commentary) },
            { icon: 'chart', callback: open(PRICE_PROFILE_TABS.Chart) },
            {
              icon: isAlerted ? 'alert2' : 'alert',
              callback: afterDismissal(handleAlertPress),
              isActive: isAlerted,
              disabled: getEnvironment().data?.length === 0,
            },
            ...(hasWatchListAccess
              ? [{ icon: 'plus', callback: afterDismissal(addToWatchlist) } as const]
              : []),
            { icon: 'eye', callback: open() },
          ]}
        />
      </>
    );
  }

  const cardHeight = (window.height * AppConstants.TABLET_PREVIEW_WINDOW_HEIGHT_PERCENT) / 100;
  return (
    <PreviewCard
      isAlertFeed={isAlertFeed}
      linkItems={[
        { translate: 'priceCardPreview.view', icon: 'eye', callback: open() },
        ...(hasWatchListAccess
          ? [{ translate: 'priceCardPreview.add', icon: 'plus', callback: addToWatchlist } as const]
          : []),
        getManageRow('priceCardPreview.manage', 'prices', preview),
      ]}
      onShare={share}
      publishedDate={symbolMetadata?.MetadataRows['Published Date']}
    >
      <PricePreviewContent
        height={isTablet ? cardHeight - FRAME_HEIGHT : undefined}
        symbol={symbol}
      />
    </PreviewCard>
  );
}
