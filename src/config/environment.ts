type AgentKeys = { appId: string; appSecret: string };

/** Where one deployment of the service is found, and the keys that the app shows there. */
export type Environment = {
  name: string;
  /** Marks the environment on which the app starts. */
  default?: boolean;

  /** The service's REST interface. */
  Tavrin: string;
  /** The host of the realtime services; `Tavrin` is a path on it. */
  TavrinBase: string;
  /** Menus and user preferences. */
  TavrinMenu: string;
  /** The web platform: shared links, and the pages that the app shows inside itself. */
  Platform: string;
  /** WebSocket address of the realtime channel. */
  realtime: string;
  analyticsApiUrl: string;
  analyticsTimeSeriesApiUrl: string;
  analyticsPagesApiUrl: string;
  structuredHeardsApiUrl: string;
  /** The hosts of the base maps' tiles. */
  osmTiles: string;
  arcgisTiles: string;

  /** The identity provider, its address for revoking tokens, and the app's credential there. */
  okta: string;
  okta_logout: string;
  okta_token: string;

  menuAppKey: string;
  realTimeAppKey: string;
  analyticsTimeSeriesAppKey: string;
  analyticsPagesAppKey: string;
  structuredHeardsApiKey: string;

  launchdarkly: string;
  appdynamics: string;
  walkme: Partial<Record<string, AgentKeys>>;
  live_chat?: { orgId: string; buttonId: string; deploymentId: string; liveAgentPod: string };
  /** Key of the usage-events service of the China build; read from the production record only. */
  China_APK_Analytics_Key?: string;
};

export type EnvironmentsMap = Record<string, Omit<Environment, 'name'>>;
