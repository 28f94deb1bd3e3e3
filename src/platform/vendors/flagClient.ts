import { callVendorService } from './vendorService';

export type FlagValue = boolean | number | string;
export type FlagValues = Record<string, FlagValue>;

/** The user who asks; `key` is "0" and `anonymous` true while nobody is signed in. */
export type FlagContext = {
  kind: 'user';
  key: string;
  anonymous?: boolean;
  [attribute: string]: unknown;
};

export type FlagClientOptions = {
  mobileKey: string;
  context: FlagContext;
  /** How long start-up may wait for the first answer, in seconds. */
  timeout: number;
};

let mobileKey = '';
let context: FlagContext = { kind: 'user', key: '0', anonymous: true };
let timeout = 10;

async function requestFlags(environment?: string): Promise<unknown> {
  const response = await callVendorService('flags', {
    body: { context, environment },
    appKey: mobileKey,
    timeout: timeout * 1000,
  });
  return response.json();
}

/** Values change only when they are read; nothing is streamed or updated in the background. */
export const flagClient = {
  async configure(options: FlagClientOptions): Promise<void> {
    ({ mobileKey, context, timeout } = options);
  },

  /** The flags read from now on are those of this context. */
  async identify(next: FlagContext): Promise<void> {
    context = next;
  },

  /** Every flag with its value, for the named environment or the default one. */
  getAllFlags: requestFlags,
};
