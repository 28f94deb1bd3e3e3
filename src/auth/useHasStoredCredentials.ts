import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';

import { runOnNextFrame } from '@/platform/device/appLife';
import { isLoggedIn } from '@/store/user/selectors';

import { hasCredentials } from './credentialStore';

/**
 * Whether the credentials of an earlier sign-in are stored; checked again after each sign-in and
 * sign-out.
 */
export function useHasStoredCredentials() {
  const isUserLoggedIn = useSelector(isLoggedIn);
  const [hasStored, setHasStored] = useState(false);

  useEffect(() => {
    let isCurrent = true;
    const cancel = runOnNextFrame(async () => {
      const isStored = await hasCredentials();
      if (isCurrent) setHasStored(isStored);
    });
    return () => {
      isCurrent = false;
      cancel();
    };
  }, [isUserLoggedIn]);

  return hasStored;
}
