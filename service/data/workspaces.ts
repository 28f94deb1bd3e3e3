import { createAnalyticsTabs } from './analyticsWidgets';
import { workspaceRight } from './users';

/**
 * The widgets that a workspace can hold, with the end of their code in the menu and their title.
 */
const kinds = {
  list: ['list', 'Watchlists'],
  snapshot: ['symbol_snapshot', 'Symbol Snapshot'],
  advancedCharting: ['advanced_charting', 'Advanced Charting'],
  writtenContent: ['written_content', 'Written Content'],
  mktActHeards: ['market_activity_heards', 'Market Activity - Heards'],
  mocpositionchart: ['moc_position_chart', 'MOC Position Chart'],
  mocpricecovergencechart: ['moc_price_convergence_chart', 'MOC Price Convergence Chart'],
  mocmarketactivitybot: ['moc_market_activity_bots', 'MOC Market Activity BOTs'],
  mktActStructuredHeards: [
    'market_activity_structured_heards',
    'Market Activity - Structured Heards',
  ],
  reports: ['reports', 'All Reports'],
  analyticsData: ['analytics_data', 'Fundamental Data'],
  analyticsChart: ['analytics_chart', 'Charting'],
  geoSpatial: ['geo_spatial', 'Geospatial Asset Map'],
} as const;

export const widgetKinds = Object.keys(kinds);

export const widgetMenu = [
  ...Object.values(kinds),
  // The app does not show this one; only the web platform does.
  ['notes', 'Notes'] as const,
].map(([code, title]) => ({
  code: `dashboard__add_${code}_widget`,
  title,
  needs: workspaceRight,
}));

/** A card: the kind of its widgets, and the data of each of its tabs by the tab's title. */
type Card = { kind: keyof typeof kinds; tabs: Record<string, object> };

function toContainer(id: string, { kind, tabs }: Card, index: number) {
  const widgets = Object.entries(tabs).map(([title, data], place) => {
    const widgetId = `${id}-tab-${place + 1}`;
    return { id: widgetId, title, data: { widgetId, ...data } };
  });
  const place = { h: 12, w: 6, x: (index % 2) * 6, y: Number.MAX_SAFE_INTEGER };
  return {
    id,
    definitionName: kind,
    activeWidgetId: widgets[0]?.id,
    widgets,
    data: { ...place, receiveBroadcast: false, maximized: false },
  };
}

/** `key` begins the ids of all that the workspace holds. It opens on its first page. */
function toWorkspace(key: string, name: string, cardsByPage: Record<string, Card[]>) {
  const pages = Object.entries(cardsByPage).map(([pageName, cards], place) => {
    const id = `${key}-page-${place + 1}`;
    const containers = cards.map((card, index) =>
      toContainer(`${id}-card-${index + 1}`, card, index),
    );
    return { id, name: pageName, containers };
  });
  return { configKey: { name }, payload: { activePageId: pages[0]?.id, isFavorite: false, pages } };
}

const toChoice = (...names: string[]) => names.map((name) => ({ label: name, value: name }));

const heardsOf = (...commodities: string[]) => ({
  filters: { commodityFilterValue: toChoice(...commodities) },
});

const crudeHeards = {
  filters: {
    marketFilterValue: toChoice('Crude Oil'),
    periodFilterValue: [{ label: 'One Day', value: 4 }],
  },
};

const brentAndDubai = {
  layoutName: 'Chart_desk',
  layoutId: '',
  savedSymbol: 'PCA123',
  resolution: '1D',
  layout: {
    series: [
      { key: 'PCA123', hue: 0 },
      { key: 'PCX001', hue: 1 },
    ],
  },
};

const toMapPart = (Name: string, ...values: unknown[]) => ({
  Name,
  Values: values.map((Value) => ({ Value, checked: true })),
});

const gulfCoastRefineries = {
  mapData: [
    toMapPart('Layers', 'OilAssets_1', 'LNGTerminals_3'),
    toMapPart('Visible_Area', [-11_200_000, 2_800_000, -9_600_000, 4_200_000]),
    toMapPart('Base_Map', 'OSM'),
  ],
};

/**
 * The workspaces of a user who follows oil and gas, and has this list of crude prices. The first
 * holds every kind of widget.
 */
export const createWorkspaces = (crudeListKey: string) => [
  toWorkspace('desk', 'Crude desk', {
    Markets: [
      {
        kind: 'list',
        tabs: {
          'Crude morning': {
            selectedListKey: crudeListKey,
            selectedListLabel: 'Crude morning',
          },
          'Week in prices': {
            selectedTab: 2,
            selectedPublicListKey: 'curated-benchmarks',
            addAdditionalPrices: 'Rolling 5 Days',
          },
        },
      },
      {
        kind: 'writtenContent',
        tabs: { Headlines: {} },
      },
      {
        kind: 'advancedCharting',
        tabs: { 'Dated Brent': brentAndDubai },
      },
      {
        kind: 'mktActHeards',
        tabs: { 'Heard today': {}, 'Oil heards': heardsOf('Oil') },
      },
      {
        kind: 'snapshot',
        tabs: { Benchmark: { Symbol: { name: 'PCA123' } } },
      },
      {
        kind: 'mktActStructuredHeards',
        tabs: { 'Bids and offers': crudeHeards },
      },
    ],
    'Market on close': [
      {
        kind: 'mocmarketactivitybot',
        tabs: { Window: {} },
      },
      {
        kind: 'mocpricecovergencechart',
        tabs: { Convergence: {} },
      },
      {
        kind: 'mocpositionchart',
        tabs: { Positions: {} },
      },
    ],
    Fundamentals: [
      {
        kind: 'analyticsChart',
        tabs: createAnalyticsTabs().charts,
      },
      {
        kind: 'analyticsData',
        tabs: createAnalyticsTabs().tables,
      },
      {
        kind: 'reports',
        tabs: { 'Latest reports': {} },
      },
      {
        kind: 'geoSpatial',
        tabs: { Assets: gulfCoastRefineries },
      },
    ],
  }),
  toWorkspace('reading', 'Evening reading', {
    Page1: [{ kind: 'writtenContent', tabs: { 'Written Content1': {} } }],
  }),
];

const gasFilters = {
  commodity: { label: 'Commodity', value: [{ label: 'Gas & Power', value: 'Gas & Power' }] },
};

/** Workspaces that the service publishes for everybody. */
export const createPublicWorkspaces = () => [
  {
    id: 'public-gas-overview',
    ...toWorkspace('gas', 'Gas overview', {
      Today: [
        {
          kind: 'list',
          tabs: { 'LNG prices': { selectedTab: 2, selectedPublicListKey: 'curated-lng' } },
        },
        {
          kind: 'writtenContent',
          tabs: { 'Gas news': { filters: gasFilters } },
        },
        {
          kind: 'mktActHeards',
          tabs: { 'Gas heards': heardsOf('Natural Gas', 'LNG') },
        },
      ],
      Research: [
        {
          kind: 'reports',
          tabs: { 'Gas reports': { filters: gasFilters } },
        },
      ],
    }),
  },
];
