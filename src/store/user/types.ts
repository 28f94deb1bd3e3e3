/** The token set as the identity provider's token endpoint returns it. */
export type AuthToken = {
  access_token: string;
  refresh_token?: string;
  id_token?: string;
  scope?: string;
  /** When it came, by the clock of the device. */
  receivedAt?: number;
};

/** How a sign-in began. */
export type LoginMethod = 'credentials' | 'biometrics';

/** Who the user is and what the user may open, as sign-in reads it from the service. */
export type UserProfile = {
  firstName?: string | null;
  lastName?: string | null;
  /** The user's company. */
  instnName?: string | null;
  /** "FULL-ACCESS" for full access. */
  typeOfUser?: string | null;
  email?: string | null;
  /** Null when no user is signed in. */
  token: AuthToken | null;
  /** The user's id at the service, also the usage-analytics user id. */
  keyOnlineUser?: string | number;
  /** Whether the user belongs to the maker's own staff. */
  internalUser: boolean;
  /** Country of the user's stored profile preferences. */
  country?: string | null;
  /** The countries that the service reports for the user, as one text. */
  countries?: string | null;
  /** Entitlement codes, see `UserPages`. */
  pages?: string[];
  /** Hours east of UTC when it was read, fractional for zones off the whole hour. */
  utcOffset?: number | null;
  /** Such as "America/New_York". */
  timeZone?: string;
  timeZoneAbbreviation?: string | null;
  /** Culture code for date and number formats. */
  culture?: string;
  /** Code of the language in which the user reads, such as "es". */
  language?: string;
  /** Whether the user may be signed in on one device at a time only. */
  isLMEUser: boolean;
};

export type UserRecord = UserProfile & {
  webpartProfileName?: string | null;
  /** Key of the user's language in the service's table of languages; 0 is English. */
  activeLanguage?: number;
  lmeSessionID?: string | null;
  isLoggingOut: boolean;
  /** Whether the user has chosen to leave, which also ends the pushes to this device. */
  hasSignedOut: boolean;
  /** Whether the last logout counted as an expiry rather than a sign-out. */
  isSessionExpire: boolean;
  isOfflineMode: boolean;
};
