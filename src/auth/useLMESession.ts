import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { createLMESession, validateLMEActiveSession } from '@/store/user/lmeSessionActions';
import { getLMESessionID, getToken } from '@/store/user/selectors';

/** Makes sure that the service holds a session of the user, once when the caller first shows. */
export function useLMESession() {
  const dispatch = useDispatch();
  const accesstoken = useSelector(getToken)?.access_token;
  const id = useSelector(getLMESessionID);

  const ensureSession = useEffectEvent(() => {
    dispatch(
      id ? validateLMEActiveSession({ accesstoken, id }) : createLMESession({ accesstoken }),
    );
  });
  useEffect(() => ensureSession(), []);
}
