import { useEffect, useEffectEvent } from 'react';

import { useLiveItems } from '@/hooks/useLiveItems';
import { socketEvents } from '@/services/realtime/createSocketClient';
import type { SubscribeFilters } from '@/services/realtime/criteria';
import { DataType } from '@/services/realtime/dataType';

type HeardsRealtimeConnectorProps = {
  /** Without geographies there is no subscription. */
  subscribeFilters: SubscribeFilters;
  dataType?: DataType;
  /** Called with the items of every subscription of the app. */
  onItem: (item: unknown) => void;
  /** Called whenever heards may have been missed, to read them. */
  onMissed: () => void;
};

/** Subscribes to new heards while it is mounted and the app is in front. */
export function HeardsRealtimeConnector({
  subscribeFilters,
  dataType = DataType.Heards,
  onItem,
  onMissed,
}: HeardsRealtimeConnectorProps) {
  const receive = useEffectEvent(onItem);
  useEffect(() => socketEvents.addItemListener((item) => receive(item)), []);
  useLiveItems({
    dataType,
    subscription: subscribeFilters,
    isOn: Boolean(subscribeFilters.geographies?.length),
    onMissed,
  });

  return null;
}
