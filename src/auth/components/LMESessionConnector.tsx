import { useEffect, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useAppState } from '@/hooks/device/useAppState';
import { createSocketClient, SocketState } from '@/services/realtime/createSocketClient';
import { DataType } from '@/services/realtime/dataType';
import { validateLMEActiveSessionBeforeWSReconnect } from '@/store/user/lmeSessionActions';
import { getLMESessionID, getToken } from '@/store/user/selectors';

const VALIDATION_INTERVAL_MS = 300_000;

/**
 * Listens for the loss of the user's single session. While the socket is closed that would go
 * unnoticed, so the session is then checked every five minutes.
 */
export function LMESessionConnector() {
  const dispatch = useDispatch();
  const { appState } = useAppState();
  const accesstoken = useSelector(getToken)?.access_token;
  const id = useSelector(getLMESessionID);
  const [socketState, setSocketState] = useState<number>(SocketState.CLOSED);

  const isActive = appState === 'active';
  useEffect(() => {
    if (!isActive) return;
    const client = createSocketClient({
      dataType: DataType.LMESession,
      accessToken: accesstoken,
      checkLMESession: setSocketState,
    });
    return client.connect();
  }, [isActive, accesstoken]);

  // A reconnecting socket closes again and again: only a change of its state restarts the timer.
  useEffect(() => {
    if (socketState === SocketState.OPEN) return;
    const timer = setInterval(
      () => dispatch(validateLMEActiveSessionBeforeWSReconnect({ accesstoken, id })),
      VALIDATION_INTERVAL_MS,
    );
    return () => clearInterval(timer);
  }, [dispatch, accesstoken, id, socketState]);

  return null;
}
