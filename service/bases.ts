/**
 * Where each base URL of the app's environment record lives on this server. Every one has a prefix
 * of its own, so that a call to the wrong base is seen in the request log.
 */
export const basePrefixes = {
  // The longer prefix stands first: the first that fits names the base.
  Tavrin: '/core/tavrin-platform',
  TavrinBase: '/core',
  TavrinMenu: '/menus',
  Platform: '/platform',
  realtime: '/realtime',
  okta: '/identity',
  okta_logout: '/identity-logout',
  analyticsApiUrl: '/analytics',
  analyticsTimeSeriesApiUrl: '/time-series',
  analyticsPagesApiUrl: '/analytics-pages',
  structuredHeardsApiUrl: '/structured-heards',
  vendor: '/vendor',
  maps: '/map-services',
  tiles: '/tiles',
} as const;

export type Base = keyof typeof basePrefixes;

const entries = Object.entries(basePrefixes) as [Base, string][];

/** Bases that are called without, or before there is, an access token. */
const openBases = new Set<Base>(['okta', 'okta_logout', 'Platform', 'vendor', 'maps', 'tiles']);

export const pathOf = (url: string) => url.split('?', 1)[0] ?? '';

export function findBase(path: string): { base: Base; rest: string } | undefined {
  const entry = entries.find(([, prefix]) => path === prefix || path.startsWith(`${prefix}/`));
  return entry && { base: entry[0], rest: path.slice(entry[1].length) };
}

export const needsToken = (base: Base) => !openBases.has(base);
