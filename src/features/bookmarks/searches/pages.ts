import { SEARCH_TABS, type SearchTab } from '@/hub/names';

/**
 * The names of the web platform's search pages. The searches of each page are in a record of their
 * own.
 */
export const BOOKAMRK_PAGE_NAME_MAP = {
  Price_Assessments: 'Price Assessments',
  News_Insights: 'News Insights',
  Market_Commentary: 'Market Commentary',
  Assessment_Rationale: 'Assessment Rationale',
  Subscriber_Notes: 'Subscriber Notes',
  All_Reports: 'All Reports',
  Infographics: 'Infographics',
  Analytics_Datasets: 'Analytics Datasets',
  Spotlights: 'Spotlights',
  Forward_Curves: 'Forward Curves',
  UpstreamDocuments: 'Upstream Documents',
  Briefings: 'Briefings',
  // With two blanks, as the stored records have it.
  ResearchReports: 'Research Reports  Outlooks',
  MarketReports: 'Market Reports',
  Profiles: 'Profiles',
  ClientEvents: 'Client Events',
} as const;

const names = BOOKAMRK_PAGE_NAME_MAP;
const FROM_SEARCH = '&source=search';
const ofTypes = (types: string) => `&contentType=${types}${FROM_SEARCH}`;

/** The search text in a page's address is between the path and the ending. */
type Page = [name: string, tab: SearchTab, path: string, ending?: string];

/** If a tab has two pages, the app saves into the first. */
const pages: Page[] = [
  [names.Price_Assessments, SEARCH_TABS.Prices, 'advancedSearch'],
  [
    names.News_Insights,
    SEARCH_TABS.News,
    'insightsResult',
    ofTypes('Top%20News,News,Promo,Flash,Analytics,AltView,Tenders,Blog'),
  ],
  [
    names.Market_Commentary,
    SEARCH_TABS.Commentary,
    'insightsResult',
    ofTypes('Market%20Commentary'),
  ],
  [names.Assessment_Rationale, SEARCH_TABS.Rationale, 'rationaleSearch'],
  [names.Subscriber_Notes, SEARCH_TABS.SubscriberNotes, 'subscriberNotes'],
  [names.MarketReports, SEARCH_TABS.MarketReports, 'rptsSearch', '&reportType=Market%20Reports'],
  [names.All_Reports, SEARCH_TABS.MarketReports, 'rptsSearch'],
  [
    names.ResearchReports,
    SEARCH_TABS.ResearchReports,
    'rptsSearch',
    '&reportType=Research%20Reports',
  ],
  [names.Infographics, SEARCH_TABS.Infographics, 'insightsInfographics', FROM_SEARCH],
  [names.Analytics_Datasets, SEARCH_TABS.Analytics, 'analyticsDatasets'],
  [names.Spotlights, SEARCH_TABS.Spotlights, 'insightsResult', ofTypes('Spotlight')],
  [names.Forward_Curves, SEARCH_TABS.ForwardCurves, 'forwardCurveSearch'],
  [names.UpstreamDocuments, SEARCH_TABS.UpstreamDocuments, 'upstreamDocuments'],
  [names.Briefings, SEARCH_TABS.Briefings, 'briefings', FROM_SEARCH],
  [names.Profiles, SEARCH_TABS.Profiles, 'profiles'],
  [names.ClientEvents, SEARCH_TABS.ClientEvents, 'clientEvents', FROM_SEARCH],
];

const findPage = (page: string) => pages.find(([name]) => name === page);

export const getCriteriaNameFromSearchTab = (tab: string) =>
  pages.find((page) => page[1] === tab)?.[0] ?? names.Price_Assessments;

export const getSearchTabFromBookmark = (page: string) => findPage(page)?.[1] ?? SEARCH_TABS.News;

export function getUrlForSavedSearches(page: string, searchText: string): string {
  const [, , path, ending = ''] = findPage(page) ?? [];
  const query = encodeURI(searchText).replaceAll(/[&#]/g, encodeURIComponent);
  return path ? `#tavrin/${path}?query=${query}${ending}` : '';
}

/**
 * The search text in an address; undefined if it cannot be decoded. In older records an "&" in the
 * text is not encoded, so the text only ends where another parameter begins.
 */
export function getQueryParamFromUrl(url: string): string | undefined {
  const query = /[?&]query=(.*?)(?:&\w+=|$)/s.exec(url)?.[1] ?? '';
  try {
    return decodeURIComponent(query);
  } catch {
    return undefined;
  }
}
