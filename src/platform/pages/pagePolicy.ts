/**
 * What a page may use beside what it brings along. An entry is a whole scheme ("https:", "blob:")
 * or an address, which stands for its origin.
 */
export type PageNeeds = {
  /** Where requests and sockets may go. */
  connect?: readonly string[];
  images?: readonly string[];
  media?: readonly string[];
  /** Where the pages may come from that it shows in frames. */
  frames?: readonly string[];
  /** Workers from blobs, and WebAssembly. */
  workers?: boolean;
};

const scheme = /^(https|wss|blob|data):$/;
const origin = /^(https?|wss?):\/\/[a-z\d.-]+(:\d+)?(?=$|[/?#])/i;

/**
 * The addresses come from the configuration. A text that is not an address must not get into the
 * policy.
 */
const toSources = (entries: readonly string[] = []) =>
  entries.flatMap((entry) => (scheme.exec(entry) ?? origin.exec(entry))?.[0] ?? []);

/** The content security policy of a page whose own scripts carry the nonce. */
export function writePolicy(
  nonce: string,
  { connect, images, media, frames, workers }: PageNeeds,
): string {
  const rules = {
    'default-src': ["'none'"],
    'base-uri': ["'none'"],
    'form-action': ["'none'"],
    'script-src': [`'nonce-${nonce}'`, ...(workers ? ["'wasm-unsafe-eval'"] : [])],
    // Without a rule of their own, workers would go by that of scripts.
    'worker-src': [workers ? 'blob:' : "'none'"],
    'style-src': ["'unsafe-inline'"],
    'font-src': ['data:'],
    'img-src': ['data:', ...toSources(images)],
    'media-src': toSources(media),
    'frame-src': toSources(frames),
    'connect-src': toSources(connect),
  };
  const policy = Object.entries(rules)
    .filter(([, sources]) => sources.length > 0)
    .map(([name, sources]) => `${name} ${sources.join(' ')}`)
    .join('; ');
  // Old texts name their pictures by http. A service that the app itself reaches so keeps its address.
  return /\b(http|ws):\/\//.test(policy) ? policy : `${policy}; upgrade-insecure-requests`;
}
