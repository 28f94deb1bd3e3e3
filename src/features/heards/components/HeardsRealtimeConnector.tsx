import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';

import { useAppState } from '@/hooks/device/useAppState';
import { createSocketClient, socketEvents } from '@/services/realtime/createSocketClient';
import type { SubscribeFilters } from '@/services/realtime/criteria';
import { DataType } from '@/services/realtime/dataType';
import { getToken } from '@/store/user/selectors';

type HeardsRealtimeConnectorProps = {
  /** Without geographies there is no subscription. */
  subscribeFilters: SubscribeFilters;
  dataType?: DataType;
  /** Called with the items of every subscription of the app. */
  onItem: (item: unknown) => void;
  /** Called when the app comes back to the foreground, to load what it has missed. */
  onRefresh?: () => void;
};

/** Subscribes to new heards while it is mounted and the app is in front. */
export function HeardsRealtimeConnector({
  subscribeFilters,
  dataType = DataType.Heards,
  onItem,
  onRefresh,
}: HeardsRealtimeConnectorProps) {
  const accessToken = useSelector(getToken)?.access_token;
  const { appState, prevAppState } = useAppState();
  const isWanted = appState === 'active' && Boolean(subscribeFilters.geographies?.length);
  // A new object with equal filters must not reopen the socket.
  const filters = JSON.stringify(subscribeFilters);

  const receive = useEffectEvent(onItem);
  const catchUp = useEffectEvent(() => {
    if (isWanted && prevAppState !== 'active') onRefresh?.();
  });

  useEffect(() => catchUp(), [appState]);
  useEffect(() => socketEvents.addItemListener((item) => receive(item)), []);
  useEffect(() => {
    if (!isWanted) return;
    return createSocketClient({ dataType, accessToken }).connect(JSON.parse(filters));
  }, [isWanted, dataType, accessToken, filters]);

  return null;
}
