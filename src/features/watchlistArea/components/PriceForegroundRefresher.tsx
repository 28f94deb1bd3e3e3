import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';

import { useAppState } from '@/hooks/device/useAppState';
import { createSocketClient } from '@/services/realtime/createSocketClient';
import { DataType } from '@/services/realtime/dataType';
import { getToken } from '@/store/user/selectors';

type PriceForegroundRefresherProps = {
  /** The codes of the prices on the screen. A new array with the same codes changes nothing. */
  symbols: readonly string[] | undefined;
  /** Called each time the app returns to the foreground, to load what was missed. */
  onRefresh?: () => void;
};

/** Subscribes to the prices of some symbols while the app is in front; the screen applies them. */
export function PriceForegroundRefresher({ symbols, onRefresh }: PriceForegroundRefresherProps) {
  const accessToken = useSelector(getToken)?.access_token;
  const { appState, prevAppState } = useAppState();
  const isActive = appState === 'active';
  const codes = symbols?.join('\n');

  const hasReturned = isActive && prevAppState !== 'active';
  const refresh = useEffectEvent(() => {
    if (codes) onRefresh?.();
  });
  useEffect(() => {
    if (hasReturned) refresh();
  }, [hasReturned]);

  useEffect(() => {
    if (!codes || !isActive || !accessToken) return undefined;
    const client = createSocketClient({ dataType: DataType.Pricing, accessToken });
    return client.connect({ symbols: codes.split('\n') });
  }, [codes, isActive, accessToken]);

  return null;
}
