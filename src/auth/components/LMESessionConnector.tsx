import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useLiveItems } from '@/hooks/useLiveItems';
import { SocketState } from '@/services/realtime/createSocketClient';
import { DataType } from '@/services/realtime/dataType';
import { validateLMEActiveSessionBeforeWSReconnect } from '@/store/user/lmeSessionActions';
import { getLMESessionID } from '@/store/user/selectors';

const VALIDATION_INTERVAL_MS = 300_000;

/**
 * Listens for the loss of the user's single session. While the socket is closed that would go
 * unnoticed, so the session is checked every five minutes then, and once when the socket is back.
 */
export function LMESessionConnector() {
  const dispatch = useDispatch();
  const id = useSelector(getLMESessionID);
  const [socketState, setSocketState] = useState<number>(SocketState.CLOSED);

  const check = () => void dispatch(validateLMEActiveSessionBeforeWSReconnect({ id }));
  useLiveItems({
    dataType: DataType.LMESession,
    onMissed: check,
    onStateChange: setSocketState,
  });

  // A reconnecting socket closes again and again: only a change of its state restarts the timer.
  const checkInTurn = useEffectEvent(check);
  useEffect(() => {
    if (socketState === SocketState.OPEN) return;
    const timer = setInterval(() => checkInTurn(), VALIDATION_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [id, socketState]);

  return null;
}
