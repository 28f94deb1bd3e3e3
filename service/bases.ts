/**
 * Where this server answers each base URL of the app's environment record. Every base has a prefix
 * of its own, so that the request log shows a call to the wrong one.
 */
export const basePrefixes = {
  // The longer prefix stands first, because the first match wins.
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

/** Bases that need no access token. */
const openBases = new Set<Base>(['okta', 'okta_logout', 'Platform', 'vendor', 'maps', 'tiles']);

export const pathOf = (url: string) => url.split('?', 1)[0] ?? '';

export function findBase(path: string): { base: Base; rest: string } | undefined {
  const entry = entries.find(([, prefix]) => path === prefix || path.startsWith(`${prefix}/`));
  return entry && { base: entry[0], rest: path.slice(entry[1].length) };
}

export const needsToken = (base: Base) => !openBases.has(base);
