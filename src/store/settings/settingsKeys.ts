/** The keys of the small settings that are kept as `values`. */
export const SettingsKeys = {
  useBiometricLogin: 'use-biometric-login',
  showInAppPushes: 'show-in-app-pushes',
  /** When the user accepted cookies inside the web sheet, ISO 8601 in UTC. */
  acceptCookieDate: 'accept-cookie-date',
  /** The build number whose update the user has declined. */
  updateSkipVersion: 'update-skip-version',
  listViewType: 'list-view-type',
  watchListDisplayOptions: 'watchlist-display-options',
  topicPageDisplayOptions: 'topic-page-display-options',
  mocDisplayOptions: 'moc-display-options',
  fullScreenTable: 'full-screen-table',
} as const;
export type SettingsKey = (typeof SettingsKeys)[keyof typeof SettingsKeys];

/** How a list of price symbols is shown. */
export type SymbolsViewMode = 'default' | 'table' | 'chart' | 'compact' | 'tile';

/** A key without a value has never been set, and its reader's default applies. */
export type SettingsValues = {
  /** The answer of each account that has been asked. */
  'use-biometric-login'?: Record<string, boolean>;
  'show-in-app-pushes'?: boolean;
  'accept-cookie-date'?: string;
  'update-skip-version'?: number;
  'list-view-type'?: 'list' | 'grid';
  'watchlist-display-options'?: SymbolsViewMode;
  'topic-page-display-options'?: SymbolsViewMode;
  'moc-display-options'?: 'default' | 'grid';
  'full-screen-table'?: boolean;
};

/** One setting together with a value that fits it. */
export type SettingsEntry = {
  [Key in SettingsKey]: { key: Key; value: SettingsValues[Key] };
}[SettingsKey];
