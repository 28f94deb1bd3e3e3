import { Fragment, type PropsWithChildren, useSyncExternalStore } from 'react';

import { getSignInMark, subscribeSignInMark } from '@/store/signInMark';

/**
 * Mounts its children anew at each sign-in and sign-out, which closes everything that the last user
 * had open.
 */
export function PerSignIn({ children }: PropsWithChildren) {
  const { id } = useSyncExternalStore(subscribeSignInMark, getSignInMark);
  return <Fragment key={id}>{children}</Fragment>;
}
