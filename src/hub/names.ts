/**
 * Every name under which a screen, a tab, a sheet's inner screen or an overlay is known. Stored
 * settings, usage reports and translation keys hold these texts, so their odd spellings stay.
 */
/**
 * Ids of the overlays. `CloseOverlay` names none: it announces that the top overlay was dismissed.
 */
export const Overlays = {
  CloseOverlay: 'close-overlay',
  EnvSwitch: 'env-switch',
  WebSheet: 'web-sheet',
  TermsAndConditions: 'terms-and-conditions',
  NewsDetails: 'news-details',
  CommonFilter: 'common-filter',
  MOCFilter: 'moc-filter',
  AnalyticsFilter: 'analytics-filter',
  AlertFilter: 'alert-filter',
  OfflineDialog: 'offline-dialog',
  InputDialog: 'input-dialog',
  PromptDialog: 'prompt-dialog',
  AddToWatchlist: 'add-to-watchlist',
  AddToBookmark: 'add-to-bookmark',
  DocumentViewer: 'document-viewer',
  ManageAlert: 'manage-alert',
  MOCDetails: 'moc-details',
  WatchListOptions: 'watchlist-options',
  MOCOptions: 'moc-options',
  SaveSearchDialog: 'save-search-dialog',
  GridInfo: 'grid-info',
  LanguageSelector: 'language-selector',
  PreviewCardDialog: 'preview-card-dialog',
  ContextMenu: 'context-menu',
  CustomizeNavigation: 'customize-navigation',
  ContextMenuScreenCompSheet: 'context-menu-screen-comp-sheet',
  ForwardCurveCalendarSheet: 'forward-curve-calendar-sheet',
  AnalyticTemplateDetails: 'analytic-template-details',
  WorkspaceOpenMenu: 'workspace-open-menu',
  WorkspaceAddMenu: 'workspace-add-menu',
  WorkspaceManageMenu: 'workspace-manage-menu',
  WorkspaceContextMenu: 'workspace-context-menu',
  WorkspaceSymbolSnapshotOptions: 'workspace-symbol-snapshot-options',
  SearchSymbol: 'search-symbol',
  CreateWatchlist: 'create-watchlist',
  WorkspaceFilter: 'workspace-filter',
  AdvancedChartFxUomPopup: 'fx-uom-popup',
  ButtonDialog: 'button-dialog',
  MapLayerSheet: 'map-layer-sheet',
  FilterMultiSheet: 'filter-multi-sheet',
  MapSearchSheet: 'map-search-sheet',
  MapLegends: 'map-legends',
  AdvChartSearch: 'adv-chart-search',
  StructuredHeardsFilter: 'structured-heards-filter',
  SaveCalculations: 'save-calculations',
  EditCalculations: 'calculation-edit',
  BaseMap: 'base-map',
  PriceForcastOptionsFilter: 'price-forcast-options-filter',
  CalculationSheet: 'calculation-sheet',
  WorkspaceConversionOptionsFilter: 'workspace-conversion-options-filter',
  VaveZESheet: 'chat-ai-sheet',
  ChatMethodologySheet: 'chat-methodology-sheet',
  ChatFeedback: 'chat-feedback',
  EnhancedSearchInfoPopup: 'enhanced-search-info-popup',
  WatchlistSheet: 'Watchlist-sheet',
  UpstreamQueryFilter: 'upstream-query-filter',
  UpstreamDetails: 'upstream-details',
} as const;

/** Full-screen routes and the pages of the main menu. */
export const MAIN_ROUTES = {
  Splash: 'splash',
  UpdateRequiredWarning: 'updateRequiredWarning',
  Login: 'login',
  AskBiometricPreference: 'askBiometricPreference',
  Dashboard: 'dashboard',
  Support: 'support',
  ProfileAndSettings: 'profileAndSettings',
  Bookmarks: 'bookmarks',
  Alerts: 'alerts',
  NewsFilterEditor: 'newsFilterEditor',
  Reports: 'reports',
  AnalyticsReports: 'analyticsReports',
  TemplateReports: 'templateReports',
  PriceProfile: 'priceProfile',
  AlertItemsEditor: 'alertItemsEditor',
  TopicPage: 'topicPage',
  PowerBIPage: 'powerBIPage',
  QuicksightPage: 'quicksightPage',
  SearchTemplatePage: 'searchTemplatePage',
  MOC: 'moc',
  Heards: 'heards',
  ChangePassword: 'changePassword',
  ForgotPassword: 'forgotPassword',
  AdvancedCharting: 'advancedCharting',
  AppearanceSettings: 'appearanceSettings',
  StartScreenSettings: 'startScreenSettings',
  DefaultLanguageSettings: 'defaultLanguageSettings',
  NoAccessUser: 'noAccessUser',
  UserProfile: 'userProfile',
  AccountLanguageSettings: 'AccountLanguageSettings',
  AccountDateNumberFormatSettings: 'AccountDateNumberFormatSettings',
  AccountTimeZoneSettings: 'AccountTimeZoneSettings',
  ForwardCurvesCharting: 'forwardCurvesCharting',
  NewsDetails: 'newsDetails',
  NewsDetailsSinglePage: 'NewsDetailsSinglePage',
  Workspace: 'workspace',
  ReportArchives: 'reportArchives',
  HistoricalData_AdvanceCharting: 'HistoricalData_AdvanceCharting',
  HistoricalData_ForwardCurve: 'HistoricalData_ForwardCurve',
  Maps: 'maps',
  AnalyticsAndResearch: 'AnalyticsAndResearch',
  PeriodicTablePage: 'periodicTablePage',
  AnalyticsResearch: 'AnalyticsResearch',
  Calculations: 'calculations',
  UpstreamDocument: 'upstreamDocument',
  QuickSightAlertFeed: 'QuickSightAlertFeed',
  UpstreamData: 'UpstreamData',
} as const;

/** Tabs of the bottom bar, also the values of the start-screen setting. */
export const DASHBOARD_TABS = {
  News: 'news',
  Watchlist: 'watchlist',
  Search: 'search',
  AlertFeed: 'alertFeed',
  Menu: 'menu',
} as const;

/** Routes of the main-menu stack. */
export const MENU_ROUTES = {
  Main: 'MainPage',
  Favorites: 'Favorites',
  ServiceLineMenu: 'ServiceLineMenu',
  CommodityMarkets: 'CommodityMarkets',
  MarketActivity: 'MarketActivity',
  AnalyticsResearch: 'AnalyticsResearch',
  Spotlights: 'Spotlights',
  AnalyticsTemplate: 'AnalyticsTemplate',
  Workspace: 'Workspace',
  Profiles: 'Profiles',
  Calculations: 'Calculations',
  ReportPage: 'reportPage',
  NewCalculation: 'NewCalculation',
  Briefings: 'Briefings',
  VaveZE: 'VaveZE',
  ClientEvents: 'ClientEvents',
} as const;

export const WATCHLIST_ROUTES = {
  Watchlist: 'watchlist',
  WatchlistEditor: 'watchlistEditor',
} as const;

export const ALERT_FEED_ROUTES = {
  AlertFeed: 'AlertFeed',
  AlertFeedPriceProfile: 'AlertFeedPriceProfile',
} as const;

export const SEARCH_ROUTES = {
  Search: 'Search',
  SearchPriceProfile: 'SearchPriceProfile',
  SearchNewCalculation: 'SearchNewCalculation',
} as const;

/** Routes inside the workspace and its widgets. */
export const WS_NAV = {
  WorkspaceList: 'WorkspaceList',
  WorkspaceCarousel: 'WorkspaceCarousel',
  ReportsWidget: 'ReportsWidget',
  ReportsArchive: 'ReportsWidgetArchive',
  WatchlistWidget: 'WatchlistWidget',
  WatchlistPriceProfile: 'priceProfile',
  AnalyticsDataWidgetList: 'AnalyticsDataWidgetList',
  AnalyticsDataWidgetGrid: 'AnalyticsDataWidgetGrid',
} as const;

/** Tabs: each value also ends the key of the tab's translated label. */
export const SEARCH_TABS = {
  Prices: 'search/prices',
  CalculatedCurves: 'search/calculatedCurves',
  News: 'search/news',
  Commentary: 'search/commentary',
  Rationale: 'search/rationale',
  SubscriberNotes: 'search/subscriberNotes',
  MarketReports: 'search/marketReports',
  ResearchReports: 'search/researchReports',
  ForwardCurves: 'search/forwardCurves',
  Infographics: 'search/infographics',
  Analytics: 'search/analytics',
  Spotlights: 'search/spotlights',
  UpstreamDocuments: 'search/upstreamDocuments',
  Briefings: 'search/briefings',
  Profiles: 'search/profiles',
  ClientEvents: 'search/clientEvents',
} as const;

export const PRICE_PROFILE_TABS = {
  Summary: 'priceProfile/summary',
  Details: 'priceProfile/details',
  Chart: 'priceProfile/chart',
  Rationale: 'priceProfile/rationale',
  Commentary: 'priceProfile/commentary',
  PortCommentary: 'priceProfile/portCommentary',
  SubscriberNotes: 'priceProfile/subscriberNotes',
} as const;

export const TOPIC_PAGE_TABS = {
  Tabs: 'topicPage/tabs',
  Summary: 'topicPage/summary',
  KeyPrices: 'topicPage/keyPrices',
  Prices: 'topicPage/prices',
  Chart: 'topicPage/chart',
  Commentary: 'topicPage/commentary',
  News: 'topicPage/news',
  SubscriberNotes: 'topicPage/subscriberNotes',
  Reports: 'topicPage/reports',
  PriceProfile: 'topicPage/priceProfile',
} as const;

export const ALERTS_TABS = {
  All: 'alerts/all',
  Prices: 'alerts/prices',
  Reports: 'alerts/reports',
  News: 'alerts/news',
  Digests: 'alerts/digests',
  Outages: 'alerts/outages',
} as const;

export const ALERT_FEED_TABS = {
  All: 'alertFeed/all',
  Prices: 'alertFeed/prices',
  News: 'alertFeed/news',
  Reports: 'alertFeed/reports',
  Outages: 'alertFeed/outages',
} as const;

/** Categories of saved items; stored bookmarks carry these texts. */
export const BOOKMARKS_TABS = {
  PAGES: 'bookmarks/pages',
  ARTICLES: 'bookmarks/articles',
  REPORTS: 'bookmarks/reports',
  SEARCHES: 'bookmark/searches',
  WORKSPACE: 'bookmark/workspace',
  MAPVIEW: 'bookmark/mapView',
  CHARTS: 'bookmark/charts',
  DASHBOARDS: 'bookmark/dashboards',
  UPSTREAM_DOCUMENTS: 'bookmark/upstream_documents',
} as const;

export const MOC_TABS = {
  MarketActivity: 'moc/marketActivity',
  Price: 'moc/price',
  Position: 'moc/position',
} as const;

export const FORWARD_CURVE_TABS = {
  ForwardCurves: 'forwardCurve/forwardCurves',
  Contracts: 'forwardCurve/contracts',
} as const;

export const ANALYTICS_TEMPLATE_TABS = {
  AnalyticsData: 'Data',
  AnalyticsChart: 'Chart',
  GrandTotal: 'GrandTotal',
  SubTotal: 'SubTotal',
} as const;

export const ANALYTICS_AND_RESEARCH = {
  Featured: 'Featured',
  Topics: 'Topics',
  Analytics: 'Analytics',
  Events: 'Events',
  Spotlights: 'Spotlights',
  Briefings: 'Briefings',
} as const;

export const CHART_FILTER_TABS = {
  Analytics: 'Analytics',
  Prices: 'Price Assessment',
  Dataset: 'Dataset',
  Visualization: 'Visualization',
} as const;

export const CLIENT_EVENTS_TABS = {
  Latest: 'Latest',
  UpComingEvents: 'Upcoming Events',
} as const;

export const ADVANCED_CHART_TABS = {
  chart: 'workspace-adv/Chart',
  data: 'workspace-adv/data',
} as const;

export const GEO_MAP_TABS = {
  Map: 'geoMaps/map',
  Data: 'geoMaps/data',
  Layers: 'Filter-Commodity',
  Search: 'geoMaps/search',
} as const;

export const NEWS_TABS = {
  TopNews: 'topNews',
  AllNews: 'allNews',
  Infographics: 'infographics',
} as const;

export const REPORTS_TABS = {
  MarketReports: 'marketReports',
  ResearchReports: 'researchReports',
  UpstreamDocuments: 'upstreamDocuments',
} as const;

export const CALCULATIONS_TABS = {
  MYCALCULATIONS: 'calculations/myCalculations',
} as const;

export const UPSTREAM_DATA_TABS = {
  Query: 'query',
  Summary: 'summary',
  Grid: 'grid',
} as const;

export const WS_MENU_TABS = {
  myWorkspaces: 'myWorkspaces',
  tavrinWorkspaces: 'tavrinWorkspaces',
  favoriteWorkspaces: 'favoriteWorkspaces',
} as const;

export const WS_WORKSPACE_TABS = {
  myWatchlist: 'My watchlists',
  tavrinWatchlist: 'Tavrin Connect watchlists',
} as const;

/** Screens inside sheets. */
export const COMMON_FILTERS = {
  Root: 'Filter-Root',
  Commodity: 'Filter-Commodity',
  Geography: 'Filter-Geography',
  Period: 'Filter-Period',
  ContentType: 'Filter-ContentType',
  Subject: 'Filter-Subject',
  Facets: 'Filter-Facets',
  Keyword: 'Filter-Keyword',
  Custom: 'Filter-Custom',
  FilterType: 'Filter-Type',
  DocumentType: 'Filter-Document-Type',
  DocumentSubType: 'Filter-Document-Sub-Type',
  SortBy: 'Filter-Sort-By',
} as const;

export const WORKSPACE_FILTERS = {
  Root: 'Filter-Root',
  KeySector: 'Filter-KeySector',
  Geography: 'Filter-Geography',
  Period: 'Filter-Period',
  Frequency: 'Filter-Frequency',
  Commodity: 'Filter-Commodity',
  ContentType: 'Filter-ContentType',
  Subject: 'Filter-Subject',
  Keyword: 'Filter-Keyword',
  Custom: 'Filter-Custom',
  KeyPage: 'Key-Page',
  Facets: 'Filter-Facets',
  Date: 'Date',
  MarketActivity: 'Filter-MarketActvity',
  StructuredHeardsFilterRoot: 'Filter-StructuredHeardsFilterRoot',
  StructuredHeardsFacets: 'Filter-Structured-Heards-facets',
} as const;

export const ANALYTICS_FILTERS = {
  Root: 'Filter-Root',
  KeySector: 'Filter-KeySector',
  Geography: 'Filter-Geography',
  Period: 'Filter-Period',
  Frequency: 'Filter-Frequency',
  UOM: 'Filter-UOM',
  Currency: 'Filter-Currency',
  GroupName: 'Filter-GroupName',
  ProductName: 'Filter-ProductName',
  PointInTime: 'Filter-PointInTime',
  ProductionTypeName: 'Filter-ProductionTypeName',
  SupplyTypeName: 'Filter-SupplyTypeName',
  SupplySubTypeName: 'Filter-SupplySubTypeName',
  ReserveTypeName: 'Filter-ReserveTypeName',
  ReserveLocationName: 'Filter-ReserveLocationName',
  GradeName: 'Filter-GradeName',
  ProductionElementName: 'Filter-ProductionElementName',
  CostOfSuppliesTypeName: 'Filter-CostOfSuppliesTypeName',
  ReferenceYear: 'Filter-ReferenceYear',
  CompanyName: 'Filter-CompanyName',
  CompanyTypeName: 'Filter-CompanyTypeName',
  OwnershipTypeName: 'Filter-OwnershipTypeName',
  Load: 'Filter-Load',
  Commodity: 'Filter-Commodity',
  View: 'Filter-View',
  FlowName: 'Filter-FlowName',
  Region: 'Filter-Region',
  Country: 'Filter-Country',
  Factor: 'Filter-Factor',
  TimePeriod: 'Filter-Time Period',
} as const;

export const MOC_FILTERS = {
  Root: 'Filter-Root',
  Market: 'Filter-Market',
  Date: 'Filter-Date',
  Cumulative: 'Filter-Cumulative',
} as const;

export const CHART_FILTER = {
  Facets: 'adv-chart-facets',
  FacetsSelection: 'adv-chart-facets-selection',
  ChartFilterSymbol: 'adv-chart-select-symbol',
  CalculationOnChart: 'calculation-on-chart',
} as const;

export const GEO_MAPS = {
  Layers: 'Map-Layers',
  Search: 'Map-Search',
  SearchList: 'Map-Search-List',
  SearchListDetails: 'Map-Search-List-Details',
} as const;

export const CALCULATIONS = {
  SaveCalculations: 'Save-Calculations',
  CalculationEdit: 'calculation-edit',
} as const;

export const WS_OPTIONS = {
  Root: 'WorkspaceOptionsRoot',
  Facets: 'WOrksapceOptionsFacets',
} as const;

type ValueOf<T> = T[keyof T];

export type OverlayId = ValueOf<typeof Overlays>;
export type DashboardTab = ValueOf<typeof DASHBOARD_TABS>;
export type SearchTab = ValueOf<typeof SEARCH_TABS>;
export type BookmarksTabName = ValueOf<typeof BOOKMARKS_TABS>;
