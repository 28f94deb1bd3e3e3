import type { FormatName } from './formats';

/** The source of an article's text: a desk's own stories, or a format that all desks share. */
export type Source = 'news' | 'commentary' | 'analysis' | FormatName;

export type Plan = {
  contentType: string;
  contentGroup?: string;
  source: Source;
  /** How many there are in sixty days. */
  count: number;
};

export const plans: Plan[] = [
  { contentType: 'Top News', source: 'news', count: 37 },
  { contentType: 'Flash', source: 'news', count: 6 },
  { contentType: 'News', source: 'news', count: 184 },
  { contentType: 'Market Commentary', source: 'commentary', count: 84 },
  { contentType: 'Infographic', source: 'infographic', count: 64 },
  { contentType: 'Rationale', source: 'rationale', count: 36 },
  { contentType: 'Spotlight', source: 'insight', count: 34 },
  { contentType: 'Spotlight', source: 'analysis', count: 17 },
  { contentType: 'Alt Analysis', source: 'insight', count: 9 },
  { contentType: 'Analytics', source: 'recurring', count: 14 },
  { contentType: 'Briefing', source: 'briefing', count: 33 },
  { contentType: 'Recurring Analysis', source: 'recurring', count: 14 },
  { contentType: 'Headline Analysis', source: 'insight', count: 8 },
  {
    contentType: 'SubscriptionNotice',
    contentGroup: 'SubscriptionNotice',
    source: 'notice',
    count: 20,
  },
  { contentType: 'Port Commentary', source: 'port', count: 18 },
  { contentType: 'Tenders', source: 'tender', count: 16 },
  { contentType: 'Webinar', source: 'webinar', count: 33 },
  { contentType: 'Podcast', source: 'podcast', count: 1 },
  { contentType: 'Video', source: 'video', count: 1 },
  { contentType: 'Blog', source: 'blog', count: 7 },
  { contentType: 'Tabular Page', source: 'table', count: 6 },
  { contentType: 'Promo', source: 'promo', count: 3 },
  { contentType: 'Heards', source: 'heard', count: 36 },
  {
    contentType: 'Market Information Summary',
    contentGroup: 'Market Information',
    source: 'orders',
    count: 24,
  },
  {
    contentType: 'Assessment Summary',
    contentGroup: 'Market Information',
    source: 'orders',
    count: 12,
  },
];

export const getContentGroup = (type: string) =>
  plans.find(({ contentType }) => contentType === type)?.contentGroup ?? 'News';

/** The content types that each list's filters offer. */
export const contentTypeLists = {
  spotlights: ['Spotlight', 'AltView'],
  briefings: ['Briefing', 'Analytics', 'Recurring Analysis'],
  multimedia: [
    'Top News',
    'News',
    'Market Commentary',
    'Spotlight',
    'Flash',
    'Rationale',
    'Analytics',
    'AltView',
    'Headline Analysis',
    'Tenders',
    'Blog',
    'Promo',
    'Video',
    'Podcast',
  ],
};

/** Content types about prices, which name the symbols. */
export const kindsWithSymbols = [
  'Market Commentary',
  'Port Commentary',
  'Rationale',
  'SubscriptionNotice',
];
