/*
 * Builds the menus of the web platform as trees of plain entries. The top menu is made once, when
 * the module loads, while makeLeftMenu makes a new tree for a sector on each call. Both get most
 * of their addresses from toUrl and their topic links from topicPage, so the same topic has the
 * same address in either menu. Rights and feature flags are only written into the entries as
 * names; no entry is left out here because a user lacks one.
 */
import { markets } from './markets/markets';
import { AMERICAS_GAS } from './topicPages';
import { workspaceRight } from './users';
import { getMethodologyName } from './web/methodology';

/** An entry of the web platform's menus. */
export type MenuEntry = {
  /**
   * Can be blank or padded with spaces, as in the top menu, so it is no reliable key.
   */
  title: string;
  /** Where users in China see another title. */
  titleInChina?: string;
  /**
   * Not unique: the column break code stands twice in the top menu.
   */
  code?: string;
  /**
   * Absent on headings that only group other entries. Do not count on a leading #, since some
   * addresses in the left menu come from the getPageAddress callback.
   */
  url?: string;
  /**
   * Independent of the right below: Scenarios has a flag and no right.
   */
  visibilityFeatureFlag?: string;
  /** The right that unlocks the entry; without one it is open to everybody. */
  needs?: string;
  /**
   * Nests to more than one level, as under Metals & Mining, and may be an empty list.
   */
  items?: MenuEntry[];
};

/**
 * Encodes the values but neither the page nor the keys, so those must already be fit for an
 * address; that also lets a page contain a slash, as analytics/time-series does. Parameters keep
 * the order in which the object lists them. For example, page topic with serviceline Crude Oil and
 * topic Dubai gives #tavrin/topic?serviceline=Crude%20Oil&topic=Dubai.
 */
const toUrl = (page: string, query: Record<string, string>) =>
  `#tavrin/${page}?${Object.entries(query)
    .map(([key, value]) => `${key}=${encodeURIComponent(value)}`)
    .join('&')}`;

/**
 * The address carries the topic and never the title, so an entry can be renamed without changing
 * its link: the topic TTF is shown as Gas. Without a third argument the topic is its own title.
 */
const topicPage = (serviceline: string, topic: string, title = topic): MenuEntry => ({
  title,
  url: toUrl('topic', { serviceline, topic }),
  needs: 'tvn__topic__page',
});

/**
 * Keeps the order of its arguments. The arrow function matters: handing topicPage itself to map
 * would pass the topic as service line and the index as topic.
 */
const topicPages = (serviceline: string, ...topics: string[]) =>
  topics.map((topic) => topicPage(serviceline, topic));

/**
 * Spread into both menus, so that the two titles stay the same in each.
 */
const newsTitle = { title: 'News & Insights', titleInChina: 'Insights' };

/** The top menu of the web platform. */
export const topMenu: MenuEntry[] = [
  { code: workspaceRight, title: 'Workspace', url: '#tavrin/workspace' },
  {
    code: 'TavrinNewsAndInsights',
    ...newsTitle,
    url: '#tavrin/allInsights',
    needs: 'tvn__news',
  },
  // The web platform really sends this: a column break, an empty heading, an untrimmed title.
  { code: '__COLUMN_BREAK__', title: 'Column 1' },
  { title: ' ', items: [] },
  {
    title: ' Oil ',
    items: [topicPage('Crude Oil', 'Dated Brent', 'Crude'), topicPage('Crude Oil', 'Dubai')],
  },
  topicPage('European Gas', 'TTF', 'Gas'),
  {
    title: 'Oil Products',
    items: topicPages('Refined Products', 'Gasoline', 'Diesel', 'Jet Fuel', 'Fuel Oil', 'Naphtha'),
  },
  topicPage('LNG', 'JKM', 'LNG'),
  {
    title: 'Power',
    items: [
      topicPage('European Power', 'Day-ahead', 'Western Europe'),
      topicPage('European Power', 'Hydro', 'Nordics'),
      topicPage('European Power', 'Storage', 'Batteries'),
    ],
  },
  { code: '__COLUMN_BREAK__', title: 'Column 2' },
  {
    title: 'Metals & Mining',
    items: [
      {
        title: 'Ferrous Metals',
        items: topicPages('Steel', 'Iron Ore', 'Hot-Rolled Coil', 'Scrap'),
      },
      { title: 'Base Metals', items: topicPages('Metals', 'Copper', 'Aluminum', 'Battery Metals') },
      { ...topicPage('Metals', 'Rare Earths'), needs: 'tvn__rare__earths' },
    ],
  },
  { title: 'Farm Markets', items: topicPages('Agriculture', 'Wheat', 'Corn', 'Fertilizers') },
  { title: 'Freight', items: topicPages('Shipping', 'Tankers', 'Dry Freight', 'Bunkers') },
  { title: 'Petrochemicals', items: topicPages('Chemicals', 'Olefins', 'Polymers', 'Methanol') },
  topicPage('Biofuels', 'Sustainable Aviation Fuel', 'Low-Carbon Fuels'),
  {
    code: 'AnalyticsResearch',
    title: 'Analytics & Research',
    items: markets.map(({ sector }) => ({
      title: sector,
      url: toUrl('analyticsResearch', { keySector: sector }),
      needs: 'tvn__analytics__datasets',
    })),
  },
  {
    code: 'Tools',
    title: 'Tools',
    items: [
      { title: 'Price Symbol Directory', url: '#tavrin/symbols' },
      { title: 'Spreadsheet Add-In', url: '#tavrin/addin' },
    ],
  },
];

/** All gas news comes from one desk. */
const americasGas: MenuEntry = {
  ...topicPage(AMERICAS_GAS, AMERICAS_GAS),
  url: toUrl('topic', {
    serviceline: AMERICAS_GAS,
    topic: AMERICAS_GAS,
    menuServiceLine: 'European Gas',
  }),
};

/**
 * The one string serves as title and as query parameter, so the label and the address cannot drift
 * apart.
 */
const outages = { topic: 'Refinery Outages' };

/** The data types of the analytics templates, by their titles. */
const commonTemplates = { Supply: 'Supply', Demand: 'Demand', 'Price Forecast': 'Price Forecast' };
/**
 * The lower-case priceforecast in this value makes templatePage send it as key. The common Price
 * Forecast, with its capitals and space, does not match that case-sensitive test and goes out as
 * datatype.
 */
const altViews = { 'Price Scenarios': 'priceforecast_altview' };
/**
 * Added after the common templates in makeLeftMenu, so an equal title here would replace the
 * common data type. A sector without an entry adds nothing, because spreading undefined is
 * harmless. Crude Oil ends up with eight templates: three common ones, the shared scenario view
 * and four of its own.
 */
const ownTemplates: Record<string, Record<string, string>> = {
  'Crude Oil': {
    ...altViews,
    'Production Costs': 'Production Costs',
    'Production Ownership': 'Production Ownership',
    'Trade Flows': 'Flow Volume',
    'Supply Risk': 'Crude Supply Risk',
  },
  'Refined Products': { 'Trade Flows': 'Flow Volume' },
  LNG: altViews,
  'European Power': { 'Electricity Demand': 'Electricity Demand' },
};

/** The same address that the app shares, so that it also works as a link. */
const templatePage = (sector: string, title: string, dataType: string): MenuEntry => ({
  title,
  url: toUrl('analytics/time-series', {
    sector,
    [/priceforecast|doe/.test(dataType) ? 'key' : 'datatype']: dataType,
  }),
  needs: 'tvn__analytics__datasets',
});

/** The menu beside the pages of one service line. */
export function makeLeftMenu(
  sector: string,
  getPageAddress: (name: string) => string,
): MenuEntry[] {
  // The sector must match exactly, capitals included. An unknown one gives an empty menu instead
  // of an error.
  const market = markets.find((one) => one.sector === sector);
  if (!market) return [];
  const keySector = { keySector: sector };
  // Analysis stories are left out, so a topic that occurs only there, such as Fleet in shipping,
  // gets no link in this menu.
  const stories = [...market.news, ...market.commentary];
  // Several stories share a topic, and the set keeps each from being linked twice. The ten
  // shipping stories come down to seven topics, from Bunkers to Tankers.
  const topics = [...new Set(stories.map(({ topic }) => topic))].sort();

  // The order here is the order of the menu. Entries for certain sectors are spread from a list
  // that is otherwise empty, which leaves no gaps or undefined entries behind. The Americas gas
  // page is appended after the sorted topics, so it stays last whatever its name.
  return [
    { ...newsTitle, url: toUrl('allInsights', keySector), needs: 'tvn__news' },
    {
      title: 'Topics',
      items: [
        ...topicPages(sector, ...topics),
        ...(sector === 'European Gas' ? [americasGas] : []),
      ],
    },
    {
      title: 'Spotlights',
      url: toUrl('spotlights', { ...keySector, contentType: 'Spotlight' }),
      needs: 'tvn__news',
    },
    {
      title: 'Briefings',
      url: toUrl('briefings', { ...keySector, contentType: 'Briefing' }),
      needs: 'tvn__recurringanalysis',
    },
    {
      title: 'Market Reports',
      url: toUrl('rptsSearch', { ...keySector, reportType: 'Market Reports' }),
      needs: 'tvn__research__reports',
    },
    {
      title: 'Research Reports & Outlooks',
      url: toUrl('rptsSearch', { ...keySector, type: 'Analytics' }),
      needs: 'lng__research_reports',
    },
    { title: 'Profiles', url: toUrl('profiles', keySector), needs: 'tvn__profiles' },
    { title: 'Subscriber Notes', url: toUrl('subscriberNotes', keySector) },
    { title: 'Heards', url: toUrl('heards', keySector), needs: 'tvn__heards' },
    { title: 'Tenders', url: toUrl('tenders', keySector) },
    { title: 'Bids, Offers, Trades', url: toUrl('bot', keySector) },
    { title: 'Client Events', url: toUrl('clientEvents', keySector), needs: 'tvn__client__events' },
    {
      title: 'Data & Analytics',
      items: [
        ...Object.entries({ ...commonTemplates, ...ownTemplates[sector] }).map(
          ([title, dataType]) => templatePage(sector, title, dataType),
        ),
        {
          title: 'Forward Curves',
          url: '#tavrin/forwardCurvesCharting',
          needs: 'lng__forward_curves_charting',
        },
        ...(sector === 'Crude Oil'
          ? [
              templatePage(sector, 'US Weekly Statistics', 'doe'),
              {
                title: 'European Research',
                url: toUrl('analyticsResearch', { ...keySector, geography: 'Europe' }),
                needs: 'tvn__analytics__datasets',
              },
              { title: 'Data Catalogue', url: getPageAddress('data-catalogue') },
            ]
          : []),
        {
          title: 'Market Monitor',
          url: toUrl('powerbi', { dashboardName: `${sector} Monitor` }),
          needs: 'dashboards__market_monitor',
        },
        ...(sector === 'Refined Products' || sector === 'Crude Oil'
          ? [
              {
                title: outages.topic,
                url: toUrl('quicksight', { serviceline: sector, ...outages }),
                needs: 'tvn__outages',
              },
            ]
          : []),
        {
          title: 'Scenarios',
          url: toUrl('scenarios', keySector),
          visibilityFeatureFlag: 'fflag_tavrin_scenarios',
        },
      ],
    },
    ...(sector === 'Crude Oil'
      ? [{ title: 'Periodic Table of Oil', url: '#tavrinCrude/PeriodicTableOfOil' }]
      : []),
    {
      title: 'Methodology & Specifications',
      url: getPageAddress(getMethodologyName(market)),
    },
    { title: 'Consulting', url: toUrl('consulting', keySector), needs: 'tvn__consulting' },
  ];
}
