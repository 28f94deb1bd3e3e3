/**
 * Values that many parts of the app share. A reader takes them from here and never repeats them.
 */
export const AppConstants = {
  // Time-outs, intervals and lifetimes, in milliseconds unless a line says otherwise.
  API_REQUEST_TIMEOUT: 60_000,
  REMOTE_CONFIG_TIMEOUT: 10_000,
  REMOTE_CONFIG_CACHE_TIME: 14_400, // seconds
  FEATURE_FLAG_CONFIG_TIMEOUT: 10, // seconds
  FILE_DOWNLOAD_TIME: 300_000, // 5 minutes
  TIME_UPDATE_REPORTS: 1_800_000, // 30 minutes
  DEFAULT_INACTIVITY_PERIOD_MIN: 30, // minutes
  OKTA_LOCKOUT_PERIOD_IN_MIN: 30, // minutes
  BOOKMARKS_LIFETIME: 604_800_000, // 7 days
  SYMBOL_LIFETIME: 259_200_000, // 3 days
  MAP_LAYER_CACHING_TIME: 1_800_000, // 30 minutes
  ANALYTICS_CALC_FROM_DIFF: 157_680_000, // seconds, five years

  // What the remote settings hold until others are fetched.
  REPORT_SIZE_DEFAULT: 10, // MB
  USER_CHECKOUT_PERIOD_IN_MIN: 3,
  USER_FAILED_LOGIN_COUNT: 5,
  WORKSPACE_MAX_NAME_LENGTH: 30,
  WORKSPACE_MAX_TAB_INSTANCES: 10,
  WORKSPACE_MAX_WIDGET_INSTANCES: 10,
  WORKSPACE_SAVE_DELAY: 600,
  WORKSPACE_QUERY_STALE_TIME: 43_200_000, // 12 hours

  // Limits, counts and page sizes.
  RECENT_SEARCH_COUNT: 5,
  RECENT_SYMBOL_COUNT_TABLET: 5,
  RECENT_SYMBOL_COUNT_MOBILE: 3,
  MAX_INPUT_CHARS: 100,
  MAX_FACET_ITEMS: 15,
  DEFAULT_SEARCH_PAGE_SIZE: 10,
  ARTICLES_LIMIT: 50,
  SYMBOLS_LIMIT: 50,
  MAX_SUBTITLE_ITEMS: 20,
  UPDATE_TAG_MAX_PREVIEW_TEXT_LENGTH: 25,
  MONTH_AMOUNT_FOR_DIAGRAM_CHART_VIEW_TABLET: 6,
  MONTH_AMOUNT_FOR_DIAGRAM_DEFAULT: 1,
  REPORT_THRESHOLD_IN_MB: 1_048_576, // bytes in one MB
  CAP_SEARCH_RESULTS_500: 500,
  CAP_SEARCH_RESULTS: '500+',
  MAX_NAVIGATION_ITEMS_COUNT: 5,
  PUBLIC_WATCHLIST_START_INDEX: 1_000,
  FC_MAX_SYMBOL_SELECTION_LIMIT: 30,
  UPSTREAM_DATA_COUNT_MULTIPLIER: 100,
  ANALYTICS_PAGING_COUNT: 1_000,
  ANALYTICS_DATA_THRESHOLD: 50_000,
  ANALYTICS_MAX_RESP_COUNT: 100_000,
  ANALYTICS_CHART_MAX_SERIES: 100,
  EXTERNAL_STORAGE_PERMISSION_REMOVED_API_LEVEL: 13,
  BREAKING_NEWS_IMPORTANCE_LEVEL: 1,

  // Layout.
  TABLET_PREVIEW_WINDOW_HEIGHT_PERCENT: 69,
  TABLET_PREVIEW_WINDOW_WIDTH_PERCENT: 58,
  DEFAULT_SWITCH_PADDING: 150,
  SWITCH_PADDING: 250,

  // Date patterns.
  CALENDAR_DATE_FORMAT: 'YYYY-MM-DD',
  DATE_INPUT_FORMAT: 'DD MMM YYYY',
  WORKSPACE_DATE_FORMAT: 'DD MMM YYYY',
  MOC_DATE_FORMAT: 'MM/DD/YYYY',
  CALC_DATE_INPUT_FORMAT: 'DD-MMM-YYYY',
  HOURLY_FORMAT: 'DD-MMM-YYYY HH:mm',
  HOURLY_FORMAT_MM: 'MM-DD-YYYY HH:mm',
  DAILY_FORMAT: 'YYYY-MM-DD T00:00:00Z',
  TRADE_FLOW_DATE_FORMAT: 'MM-DD-YYYY',
  DATE_MONTH_FORMAT: 'MMM-YYYY',
  YEAR_FORMAT: 'YYYY',
  DOE_CSV_DATE_FORMAT: 'DD-MMM-YY',
  CALENDAR_TWO_DIGIT_FORMAT: 'YY-MM-DD',
  MMM_YY_FORMAT: 'MMM-YY',
  D_MMM_YY: 'D-MMM-YY',
  MONTH_NAMES: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'],
  INVALID_DATE: 'invalid date',

  // Error markers, placeholders and messages.
  NETWORK_ERROR: 'Network Error',
  OFFLINE_MODE_ERROR: 'OFFLINE_MODE_ERROR',
  ERROR_CANCEL_LOAD: 'ERROR_CANCELLED',
  REPORT_SIZE_ERROR_MESSAGE: 'Report has a large size',
  CALCULATION_NAME_NEEDED: 'Calculation name should be provided',
  CALCULATION_ALREADY_EXIST: 'Calculation already exists',
  CALCULATION_LOCAL_DUPLICATE: 'Duplicate calculation name',
  NO_DATA: 'NO DATA AVAILABLE',
  NOT_ACCOUNTED_TEXT: 'NA',
  FALSY_VALUES: [undefined, null, Number.NaN, false, ''],
  CHART_INVALID_SYMBOL: 'A',

  // Names and values of usage events.
  EVENT_ARTICLE: 'article',
  EVENT_ARTICLE_SHARE: 'article_share',
  EVENT_FILTER: 'filter',
  INTERATION_TYPE_CLICK: 'click',
  FILTER_ACTION_APPLY: 'apply_filters',
  LOCATION_FILTERS: 'filters',
  PRICES: 'PriceProfile',
  SYMBOL_GRID: 'Symbol Grid',
  FILE_DOWNLOAD: 'file_download',
  FILE_DOWNLOAD_ERROR: 'download_error',
  REPORT_VIEW: 'report',
  UPCOMING_EVENTS: 'upcoming_events',
  INFOGRAPHICS: 'infographics',
  TRACK_SEARCH_PHRASE: 'search_phrase',
  EVENT_MINMAX: 'min_max',
  EVENT_ANALYTICS_DATASET: 'analytics_dataset',
  UPSTREAM_DOCUMENT: 'upstream_document',
  BOOKMARK: 'bookmark',
  DELETE_BOOKMARK: 'delete_bookmark',
  USER_CLICK: 'user_feature_click',
  EVENT_ASK_AI: 'ask_ai',
  EVENT_ASK_AI_SOURCE: 'ask_ai_source',
  NA_ANALYTICS: 'NA',

  // Bookmark folders and links.
  MOBILE_BOOKMARK_CATEGORY_NAME: 'From Mobile App',
  ADVANCE_CHART_BOOKMARK_FOLDER_NAME: 'My Charts',
  FWD_CURVE_BOOKMARK_FOLDER_NAME: 'My Forward Curves',
  DASHBOARD_BOOKMARK_FOLDER_NAME: 'My Dashboards',
  REPORT_BOOKMARK_FOLDER_NAME: 'My Reports',
  PROFILE_BOOKMARK_FOLDER_NAME: 'My Profiles',
  UPSTREAM_DOCUMENTS_BOOKMARK_FOLDER_NAME: 'My Upstream Documents',
  TAVRIN_PLATFORM_KEY: 2,
  NEWS_INSIGHTS_URL: '#tavrin/insightsArticle?articleID=',
  VALID_BOOKMARK_LINK: /[news | insights]Article\?.*articleID=(.*)|article\?.*id=(.*)/s,

  // Environments and identity.
  PROD_ENV: 'Tavrin Production',
  STG_ENV: 'Tavrin Staging',
  APP_NAME: 'Tavrin Connect',
  BRASK_STACK_COOKIE: 'BraskStack',
  FORWARD_CURVE_CHART_CLIENT_ID: 'tavrin_forwardcurves',
  DEFAULT_USER_COUNTRY: 'en',

  // Content, menu and report vocabulary.
  DEFAULT_NEWS_PERIOD: ['', ''],
  SUBSCRIBER_NOTES: 'Subscriber Notes',
  HEARDS: 'Heards',
  ANALYTICS_RESEARCH: 'AnalyticsResearch',
  ANALYTICS: 'Analytics',
  PROFILES: '_profiles',
  REPORT_TYPE: { marketReports: 'Market Reports', researchReports: 'Research Reports' },
  DEFAULT_REPORT_TYPES: ['Research Report & Outlook', 'Market Reports'],
  SSO_URL: 'sso/saml2',
  ZELTPLUS_WORKSPACE: '#tavrin/workspace',
  MY_ADVANCED_CALCULATION: 'My advanced Calc',
  MAP: 'MAP',
  FUNDAMENTALS_AND_OUTLOOKS: 'Fundamentals And Outlooks',

  // Analytics service paths and modes.
  ANALYTICS_TIMESERIES: 'v3/timeseries',
  ANALYTICS_FACETS: 'v2/timeseries/facet?Query=',
  ANALYTICS_FACETS_BASE: 'v2/timeseries/facet',
  ANALYTICS_DOE_HISTORY: 'search/v2/symbol/history',
  IS_GET_ACTION: 'GET_METHOD',
  IS_POST_ACTION: 'POST_METHOD',

  // Maps.
  DEFAULT_MAP_STATE_KEY: 'geo_maps',
  MAP_STATE_KEY_WS_MINI: 'ws_geomap_miniview',
  MAP_STATE_KEY_WS_FULL: 'ws_geomap_fullview',
  DEFAULT_MAP_CACHE_KEY: 'geo_maps_cache',
  STRING_FIELD_TYPE: 'esriFieldTypeString',
  DEFAULT_LOCATION_COORDINATES: { longitude: -96, latitude: 32 },

  // Document types.
  APPLICATION_PDF: 'application/pdf',
  APPLICATION_XLSX:
    '"application/vnd.ms-excel","application/vnd.openxmlformats-officedocument.spreadsheetml.sheet","text/csv","application/vnd.ms-excel.sheet.binary.macroEnabled.12"',

  // What a screen reader says.
  DOUBLE_TAP_TO_ACTIVATE: 'double tap to activate',
  DOUBLE_TAP_TO_OPEN: 'double tap to open',
  DOUBLE_TAP_TO_CLOSE: 'double tap to close',
  DOUBLE_TAP_TO_SIGN_OUT: 'double tap to sign out',
  DOUBLE_TAP_TO_TOGGLE: 'double tap to toggle',
  CLOSE_ACTION_SHEET: 'close dialog',
  ALERT_FEED_NOTIFICATION: 'Alert Feed has notification',
  APPEARANCE_COMMENT:
    'Use your device’s system appearance for light mode, dark mode or automatic themes',
  USE_DEVICE_DEFAULT_LANGUAGE: "Use your device's system default language",
  LOGIN_LOGO: 'Tavrin Halvorn Quellis',

  // Regular expressions.
  /** The primary key column of an upstream data table. */
  UPSTREAM_PRIMARY_KEY_REGEX: /^(?<TableName>\w+)_pres_\1_id$/,
  /** A whole number of at most ten digits; kept as text, compiled where it is used. */
  NUMBER_REGEX: '^(0|[1-9][0-9]{0,9})$',
  REGX_NUMBER: /\d$/,
  /** Workspace names hold letters, digits and marks of every script, and plain blanks. */
  WORKSPACE_NAME_FORBIDDEN_CHAR_PATTERN: /[^\p{L}\p{M}\p{N} ]/u,
} as const;
