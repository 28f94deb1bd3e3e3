/** The floors of `src`, from the bottom up. Folders of one floor may import each other. */
const FLOORS = [
  ['platform'],
  ['constants', 'i18n', 'hub'],
  ['utils', 'theme', 'config'],
  ['store'],
  ['services'],
  ['records'],
  ['hooks', 'components'],
  ['auth'],
  ['features'],
  ['navigation'],
  ['app'],
  ['testing'],
];

/**
 * The features, from the bottom up: state that many screens share comes first, and screens that
 * combine several features come last. A feature may import only those before it, so that each can
 * be read, moved and tested with these alone.
 */
// prettier-ignore
const FEATURES = [
  'audible', 'alerts', 'documents', 'article', 'bookmarks',
  'commodityMenu', 'charts', 'analytics', 'prices', 'watchlists', 'workspace', 'lastFetchDates',
  'news', 'reports', 'upstreamDocuments', 'search',
  'calculations', 'advancedCharts',
  'articleSheet', 'alertEditor', 'priceProfiles', 'watchlistArea',
  'dashboards', 'searchArea', 'alertFeed', 'topics',
  'heards', 'structuredHeards', 'moc', 'research', 'maps', 'forwardCurves',
  'analyticsTemplates', 'analyticsWidgets', 'upstreamData',
  'savedItems', 'workspaceArea', 'profile', 'web', 'chat', 'pushes', 'debugMenu',
];

/** Folders of a feature with its views, from which other features must not import. */
const PRIVATE_ROOMS = ['screens', 'sheets', 'widgets'];
const DRAWN_ROOMS = ['components', 'menus', ...PRIVATE_ROOMS];

/**
 * The only feature that may import widgets of others: it holds their registry, as navigation does
 * for screens.
 */
const WIDGET_HOST = 'workspaceArea';

function locate(path) {
  const folders = path.split('/');
  const name = folders.pop();
  const [top, feature] = folders;
  const isFeature = top === 'features';
  const room = isFeature ? folders.slice(2).find((folder) => DRAWN_ROOMS.includes(folder)) : null;
  return {
    top,
    floor: FLOORS.findIndex((floor) => floor.includes(top)),
    feature: isFeature ? feature : null,
    room,
    isDrawn: top === 'components' || Boolean(room),
    isState: isFeature && !room && !/^use[A-Z]/.test(name),
  };
}

/** The rule that an import breaks, if any. Both paths are relative to `src`. */
export function findBrokenRule(importer, imported) {
  const from = locate(importer);
  const to = locate(imported);

  if (from.floor === -1) return `src/${from.top} is on no floor: give it one in scripts/lint.`;
  if (to.floor > from.floor) {
    return `A file imports from the floors below it and from its own: src/${to.top} stands above src/${from.top}.`;
  }
  if (from.isState && to.isDrawn) {
    return 'The state of a feature imports nothing that is drawn: only its hooks and the files in components/, menus/, sheets/, screens/ and widgets/ do.';
  }
  const isNeighbour = from.feature && to.feature && from.feature !== to.feature;
  const isHostedWidget = to.room === 'widgets' && from.feature === WIDGET_HOST;
  if (isNeighbour && PRIVATE_ROOMS.includes(to.room) && !isHostedWidget) {
    return `Of another feature a file takes state, hooks, components/ and menus/, never its ${to.room}/.`;
  }
  const place = FEATURES.indexOf(from.feature);
  if (from.feature && place === -1) {
    return `${from.feature} has no place among the features: give it one in scripts/lint/house.mjs.`;
  }
  if (isNeighbour && FEATURES.indexOf(to.feature) > place) {
    return `A feature imports from those below it: ${to.feature} stands above ${from.feature} in scripts/lint/house.mjs. Move what both need down, or what shows both up.`;
  }
  return null;
}
