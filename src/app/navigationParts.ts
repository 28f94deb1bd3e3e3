import { useSelector } from 'react-redux';

import { LMESessionConnector } from '@/auth/components/LMESessionConnector';
import { sessionStorage } from '@/auth/sessionStorage';
import { useCheckUpdateAvailable } from '@/auth/useCheckUpdateAvailable';
import { useLMESession } from '@/auth/useLMESession';
import { getUnreadCount } from '@/features/alerts/feed/slice';
import { useTtsEngine } from '@/features/audible/useTtsEngine';
import { newsApi } from '@/features/news/service';
import { priceApi } from '@/features/prices/service';
import { fetchWatchlists } from '@/features/watchlists/slice';
import { getStore } from '@/hub/appStore';
import { overlays } from '@/navigation/overlays/overlays';
import { getPreviousRoute } from '@/navigation/previousRoute';
import { registerNavigation } from '@/navigation/registry';
import { screens } from '@/navigation/screens';
import { LoadingModal } from '@/navigation/startUp/LoadingModal';
import { useCheckForceUpdate } from '@/navigation/startUp/useCheckForceUpdate';

/** What navigation shows and does in the name of the parts that stand above it. */
registerNavigation({
  screens,
  overlays,
  LoadingModal,
  useCheckForceUpdate,
  useCheckUpdateAvailable,
  getPreviousRoute,
  isSessionExpired: () => sessionStorage.isExpired(),
  useLMESession,
  LMESessionConnector,
  useSpeechSetup: useTtsEngine,
  fetchWatchlists: () => getStore().dispatch(fetchWatchlists()),
  useUnreadAlertCount: () => useSelector(getUnreadCount),
  getArticle: newsApi.getArticle,
  getSymbols: priceApi.getSymbols,
});
