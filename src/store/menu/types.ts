/** An entry of a menu, as the service has it for this user. */
export type BffMenuItem = {
  code?: string;
  title: string;
  titleEnglish?: null;
  /** Address of the entry's page on the web platform. */
  url?: string;
  isAuthorized?: boolean;
  /** A feature flag that must be on for the entry to be shown. */
  visibilityFeatureFlag?: string;
  nodeVisible?: boolean;
  items: BffMenuItem[];
};
