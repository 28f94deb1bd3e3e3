/** Titles of a service line's left menu that screens look for. */
export const LeftMenuItem = {
  NEWS_AND_INSIGHTS: 'News & Insights',
  INSIGHTS: 'Insights',
  RESEARCH_REPORTS_AND_OUTLOOKS: 'Research Reports & Outlooks',
  MARKET_REPORTS: 'Market Reports',
  CLIENT_EVENTS: 'Client Events',
} as const;
