import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { createLMESession, validateLMEActiveSession } from '@/store/user/lmeSessionActions';
import { getLMESessionID } from '@/store/user/selectors';

/** Makes sure that the service has a session for the user, once when the component is mounted. */
export function useLMESession() {
  const dispatch = useDispatch();
  const id = useSelector(getLMESessionID);

  const ensureSession = useEffectEvent(() => {
    dispatch(id ? validateLMEActiveSession({ id }) : createLMESession());
  });
  useEffect(() => ensureSession(), []);
}
