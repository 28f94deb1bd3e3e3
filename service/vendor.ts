/**
 * What the app's own clients for remote configuration, feature flags, usage events, performance
 * reports and pushes say to the service, and what they hear. All of it is JSON, none of it needs a
 * bearer token, and every path stands at the root of the service's address.
 *
 *   GET  /vendor/config                          -> 200 VendorConfig
 *   POST /vendor/flags    VendorFlagsRequest     -> 200 VendorFlags
 *   POST /vendor/events   VendorEvents           -> 204
 *   POST /vendor/reports  VendorReport           -> 204
 *   POST /vendor/push/user  VendorPushUser       -> 204
 *   WS   /vendor/push     the socket's name as sub-protocol, the client sends nothing; frames are
 *                         VendorPush
 */

/** Remote-configuration texts by key. A key that is absent leaves the app's built-in default. */
export type VendorConfig = Record<string, string>;

export type VendorFlagValue = boolean | number | string;

/** The user for whom flags are requested; `key` "0" with `anonymous` while nobody is signed in. */
export type VendorFlagContext = {
  kind: 'user';
  key: string;
  anonymous?: boolean;
  email?: string;
  country?: string;
  internalUser?: boolean;
  culture?: string;
};

export type VendorFlagsRequest = {
  context: VendorFlagContext;
  /** Name of the environment; absent in production. */
  environment?: string;
};

/** Every flag that the service knows for this user. */
export type VendorFlags = Record<string, VendorFlagValue>;

export type VendorEvent = {
  /** "event" for something that was done, "screen" for a screen that was shown. */
  type: 'event' | 'screen';
  name: string;
  params?: Record<string, unknown>;
  /** The ISO time at which the app recorded it. */
  at?: string;
};

/** One request may carry several events, so that an app that was offline can catch up. */
export type VendorEvents = {
  userId?: string;
  events: VendorEvent[];
};

/** A failed call or a warning, without headers, bodies or tokens. */
export type VendorReport = {
  message: string;
  severity?: 'info' | 'warning' | 'error';
  method?: string;
  url?: string;
  status?: number;
};

/** The user whose pushes a device gets: a digest of the user's address, or nobody. */
export type VendorPushUser = {
  user: string | null;
  /** The device's push token, which neither a page has nor every development build. */
  token?: string;
  /** The name of the socket through which the open app hears this service. */
  socket: string;
};

/** A push notification: "received" while the app is open, "response" when the user tapped it. */
export type VendorPush = {
  type: 'received' | 'response';
  extras: Record<string, string>;
};
