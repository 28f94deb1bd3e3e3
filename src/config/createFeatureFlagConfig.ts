import { AppConstants } from '@/constants/appConstants';
import type { FlagContext, FlagValue, FlagValues, flagClient } from '@/platform/vendors/flagClient';
import { getOwn } from '@/utils/getOwn';
import { boolean, dictionary, either, textOrNumber } from '@/utils/shape';

import { defaultFeatureFlags } from './defaultFeatureFlags';
import type { Environment } from './environment';

/** What the flags need to know about the signed-in user. */
export type FlagUser = {
  keyOnlineUser?: string | number | null;
  email?: string | null;
  country?: string | null;
  internalUser?: boolean;
};

/** The user who is signed in, if anybody, and the culture that the profile asks for. */
type FlagUserSource = () => { user: FlagUser | null; culture: string };

const anonymous: FlagContext = { kind: 'user', key: '0', anonymous: true };

function createContext(user: FlagUser | null | undefined, culture: string): FlagContext {
  if (!user?.keyOnlineUser || !user.email) return anonymous;
  return {
    kind: 'user',
    key: String(user.keyOnlineUser),
    email: user.email.toLowerCase(),
    country: user.country ?? undefined,
    internalUser: Boolean(user.internalUser),
    culture,
    // The flag service may evaluate the address of a customer but not keep it.
    ...(!user.internalUser && { privateAttributes: ['email'] }),
  };
}

/** Without the values that are of another kind than their defaults. */
function readFlags(answer: unknown): FlagValues {
  const flags = Object.entries(dictionary(either(boolean, textOrNumber)).read(answer) ?? {});
  return Object.fromEntries(
    flags.filter(
      ([key, value]) => typeof value === typeof (getOwn(defaultFeatureFlags, key) ?? value),
    ),
  );
}

/**
 * The feature flags of the running app. `getValue` never waits: it answers from the values read
 * last, which change at start-up, at sign-in and sign-out, and by overrides.
 */
export function createFeatureFlagConfig(client: typeof flagClient) {
  let values: FlagValues = { ...defaultFeatureFlags };
  const overrides: FlagValues = {};
  let environment: Environment | undefined;
  let configured = false;
  let readUser: FlagUserSource = () => ({ user: null, culture: '' });
  const listeners = new Set<(key: string, value: FlagValue) => void>();

  /** The user for whom the flags are being read, and the one whose `values` we have. */
  let askedFor = anonymous.key;
  let readFor = anonymous.key;
  let anonymousValues = values;
  let lastTurn = 0;

  const refresh = async () => {
    const name = environment?.name;
    const turn = ++lastTurn;
    const answer = await client
      .getAllFlags(name === AppConstants.PROD_ENV ? undefined : name)
      .then(readFlags, () => undefined);
    if (turn !== lastTurn) return;

    // Without an answer the last values still apply, but not to another user.
    const isNextUser = askedFor !== readFor && askedFor !== anonymous.key;
    if (!answer && !isNextUser) return;
    values = answer ?? anonymousValues;
    readFor = askedFor;
    if (readFor === anonymous.key) anonymousValues = values;
  };

  return {
    /** The store registers here, since the flags are read before there is one. */
    setUserSource(source: FlagUserSource) {
      readUser = source;
    },

    async init(next: Environment) {
      environment = next;
      if (!configured) {
        configured = true;
        const { user, culture } = readUser();
        const context = createContext(user, culture);
        askedFor = context.key;
        try {
          await client.configure({
            mobileKey: next.launchdarkly,
            context,
            timeout: AppConstants.FEATURE_FLAG_CONFIG_TIMEOUT,
          });
        } catch {
          // The read below may still succeed; if not, the defaults apply.
        }
      }
      await refresh();
    },

    async setUser(user?: FlagUser | null, culture = readUser().culture) {
      const context = createContext(user, culture);
      askedFor = context.key;
      await client.identify(context);
      await refresh();
    },

    /** Undefined for a flag that neither the service nor the defaults know, which is not "off". */
    getValue: (key: string): FlagValue | undefined =>
      getOwn(overrides, key) ?? getOwn(values, key) ?? getOwn(defaultFeatureFlags, key),

    getAll: (): FlagValues => ({ ...values, ...overrides }),

    getSupportedKeys: () => Object.keys(defaultFeatureFlags),

    setFeatureFlagOverride(key: string, value: FlagValue) {
      overrides[key] = value;
      for (const listener of listeners) listener(key, value);
    },

    addFeatureFlagListener(listener: (key: string, value: FlagValue) => void) {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
