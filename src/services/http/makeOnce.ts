import { getSignInMark } from '@/store/signInMark';

import { getCallEnd, isDisconnected } from './callEnd';
import { failToSave } from './withNotice';

type Making<Thing> = {
  /**
   * Asks the service whether the thing exists, with a request `forSave`. Not needed if `make`
   * does no harm twice.
   */
  find?: () => Promise<Thing | null | undefined>;
  make: () => Promise<Thing>;
  /**
   * Whether an earlier attempt may have created it, for example before a change waited in a queue.
   */
  mayExist?: boolean;
};

const ATTEMPTS = 3;
const PAUSE_MS = 300;

/** The pause after a lost answer: the service may still be working on the call. */
export const rest = () => new Promise<void>((resolve) => setTimeout(resolve, PAUSE_MS));

/**
 * Creates something exactly once: if an answer is lost, it checks whether the thing exists before
 * it tries again. Fails as "lost" if it cannot find out.
 */
export const makeOnce = <Thing>(making: Making<Thing>): Promise<Thing> =>
  findOrMake(making).catch(failToSave);

async function findOrMake<Thing>({
  find = async () => undefined,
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
      await rest();
      const found = await signIn.guard(find).catch(() => {
        throw error;
      });
      if (found) return found;
      // After a time-out a slow service may still create it, so another attempt could create a
      // second one.
      if (!isDisconnected(error) || attempt === ATTEMPTS) throw error;
    }
  }
}
