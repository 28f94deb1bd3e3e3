import { useEffect, useEffectEvent, useRef } from 'react';

import { createSocketClient } from '@/services/realtime/createSocketClient';
import type { SubscribeFilters } from '@/services/realtime/criteria';
import { DataType } from '@/services/realtime/dataType';

import { useAppState } from './device/useAppState';

type LiveItemsOptions = {
  dataType: DataType;
  /**
   * What to receive; content types have a subscription each. A new record with equal members
   * changes nothing.
   */
  subscription?: SubscribeFilters | { contentTypes: readonly string[] };
  /** False while the screen does not want items. */
  isOn?: boolean;
  /** Whether the screen shows what was read long before this subscription. */
  isLate?: () => boolean;
  /**
   * Called when items may have been missed: on each return of the app to the foreground, when the
   * socket is back after an interruption, and when one for other symbols has taken over or begins
   * late. The listener then reads its list again.
   */
  onMissed: () => void;
  /** Called with the state of the socket each time it has opened or closed. */
  onStateChange?: (state: number) => void;
};

/** Subscribes to live items while the screen wants them and the app is in front. */
export function useLiveItems({
  dataType,
  subscription,
  isOn = true,
  isLate = () => false,
  onMissed,
  onStateChange,
}: LiveItemsOptions) {
  const isInFront = useAppState().appState === 'active';
  const wanted = JSON.stringify(subscription);
  const catchUp = useEffectEvent(() => onMissed());
  const reportState = useEffectEvent((state: number) => onStateChange?.(state));

  const wasAway = useRef(!isInFront);
  const greet = useEffectEvent(() => {
    if (isInFront && wasAway.current && isOn) catchUp();
    wasAway.current = !isInFront;
  });
  useEffect(() => greet(), [isInFront]);

  const hasGap = useEffectEvent(isLate);
  const isListening = useRef(false);
  useEffect(() => {
    // Prices stay on the screen when their symbols change; other lists are then loaded anew.
    const isContinued = isListening.current && dataType === DataType.Pricing;
    isListening.current = isOn && isInFront;
    if (!isOn || !isInFront) return undefined;
    const client = createSocketClient({
      dataType,
      isContinued: isContinued || hasGap(),
      onMissed: () => catchUp(),
      checkLMESession: (state) => reportState(state),
    });
    const filters = wanted === undefined ? undefined : JSON.parse(wanted);
    return filters && 'contentTypes' in filters
      ? client.multipleConnection(filters)
      : client.connect(filters);
  }, [dataType, wanted, isOn, isInFront]);
}
