import { getSignInMark } from '@/store/signInMark';

import { getCallEnd } from './callEnd';

type Making<Thing> = {
  /** Looks at the service whether the thing is there. */
  find: () => Promise<Thing | null | undefined>;
  make: () => Promise<Thing>;
  /** Whether an earlier attempt may have made it, as with a change that has waited in a queue. */
  mayExist?: boolean;
};

const ATTEMPTS = 3;
const PAUSE_MS = 300;

const rest = () => new Promise<void>((resolve) => setTimeout(resolve, PAUSE_MS));

/**
 * Makes something new, and makes it once: after an answer that was lost it looks whether the thing
 * is there before it tries again. Fails as lost when it could not find out.
 */
export async function makeOnce<Thing>({
  find,
  make,
  mayExist = false,
}: Making<Thing>): Promise<Thing> {
  const signIn = getSignInMark();
  const earlier = mayExist && (await signIn.guard(find));
  if (earlier) return earlier;

  for (let attempt = 1; ; attempt += 1) {
    try {
      return await signIn.guard(make);
    } catch (error) {
      if (getCallEnd(error) !== 'lost') throw error;
      // The service may still be at work on it.
      await rest();
      const found = await signIn.guard(find).catch(() => {
        throw error;
      });
      if (found) return found;
      if (attempt === ATTEMPTS) throw error;
    }
  }
}
