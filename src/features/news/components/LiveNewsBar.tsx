import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';

import { NewItemsBar } from '@/components/notices/NewItemsBar';
import { useAppState } from '@/hooks/device/useAppState';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { createSocketClient } from '@/services/realtime/createSocketClient';
import { DataType } from '@/services/realtime/dataType';
import { getToken } from '@/store/user/selectors';

type LiveArticleSubscriptionProps = {
  contentTypes: readonly string[];
  /** Called when the app comes back to the foreground, to load what it has missed. */
  onRefresh?: () => void;
};

/** Subscribes to new articles while it is mounted and the app is in front. */
function LiveArticleSubscription({ contentTypes, onRefresh }: LiveArticleSubscriptionProps) {
  const accessToken = useSelector(getToken)?.access_token;
  const { appState, prevAppState } = useAppState();
  const refresh = useEffectEvent(() => onRefresh?.());
  // A new array with the same types must not reopen the socket.
  const types = JSON.stringify(contentTypes);

  useEffect(() => {
    const wanted: string[] = JSON.parse(types);
    if (wanted.length === 0 || appState !== 'active') return;
    if (prevAppState !== 'active') refresh();
    const client = createSocketClient({ dataType: DataType.Articles, accessToken });
    return client.multipleConnection({ contentTypes: wanted });
  }, [types, accessToken, appState, prevAppState]);

  return null;
}

type LiveNewsBarProps = LiveArticleSubscriptionProps & {
  isFocused: boolean;
  hasData: boolean;
  error: unknown;
  unreadCount: number;
  isScrolledFromTop: boolean;
  onScrollToTop: () => void;
  /** Text of the bar, with a place for the count. */
  titlePath: TextKey;
};

/**
 * Keeps a list of articles live, and shows a reader who is further down that there are new ones.
 */
export function LiveNewsBar({
  isFocused,
  hasData,
  error,
  unreadCount,
  isScrolledFromTop,
  onScrollToTop,
  titlePath,
  ...subscription
}: LiveNewsBarProps) {
  return (
    <>
      {isFocused && hasData && !error && <LiveArticleSubscription {...subscription} />}
      {isScrolledFromTop && (
        <NewItemsBar onPress={onScrollToTop} visible={unreadCount > 0}>
          {t(titlePath, { count: unreadCount })}
        </NewItemsBar>
      )}
    </>
  );
}
