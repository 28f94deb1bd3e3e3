import type { SearchTab } from '@/hub/names';

/** The result sets of the search, by their names in its slice. */
export const KeyType = {
  Symbols: 'symbols',
  News: 'news',
  Commentary: 'commentary',
  Rationale: 'rationale',
  SubscriberNotes: 'subscriberNotes',
  MarketReports: 'marketReports',
  ResearchReports: 'researchReports',
  ForwardCurves: 'forwardCurves',
  CalculatedCurves: 'calculatedCurves',
  Infographics: 'infographics',
  Analytics: 'analytics',
  Spotlights: 'spotlights',
  Briefings: 'briefings',
  UpstreamDocuments: 'upstreamDocuments',
  Profiles: 'profiles',
  ClientEvents: 'clientEvents',
} as const;
export type KeyType = (typeof KeyType)[keyof typeof KeyType];

export const getKeyTypeByTabName = (tab: SearchTab) =>
  tab.replace('search/', '').replace('prices', KeyType.Symbols) as KeyType;

export const getTabName = (key: KeyType): SearchTab =>
  key === KeyType.Symbols ? 'search/prices' : `search/${key}`;
