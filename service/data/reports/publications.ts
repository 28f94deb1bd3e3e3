import type { Market } from '../markets/market';
import { markets } from '../markets/markets';
import { namedPublications } from './namedPublications';
import { createRandom } from '../random';

export type Publication = {
  name: string;
  market: Market;
  contentType:
    'Market Reports' | 'Research Reports' | 'Company Profile Reports' | 'Market Profile Reports';
  frequency: 'Daily' | 'Weekly' | 'Monthly' | 'Quarterly';
  /** The code of its package. Together with the language it identifies the publication. */
  code: string;
  geographies: string[];
  summary: string;
  /** Whether a workbook with the data comes with it. */
  hasWorkbook: boolean;
  isFeatured: boolean;
  /** The age of its latest issue in hours, if it is not left to chance. */
  age?: number;
};

type Kind = Pick<Publication, 'contentType' | 'frequency' | 'summary'> & {
  suffix: string;
  /** {sector}, {region} and {company} are replaced by those of the market. */
  name: string;
  hasWorkbook?: boolean;
  isFeatured?: boolean;
  /** The regions that have a chapter of their own. */
  chapters?: string[];
};

const kinds: Kind[] = [
  {
    suffix: 'D',
    name: '{sector} Daily',
    contentType: 'Market Reports',
    frequency: 'Daily',
    summary: 'Prices, deals and commentary of the day for {goods}, with all assessments in tables.',
  },
  {
    suffix: 'W',
    name: '{sector} Weekly Review',
    contentType: 'Market Reports',
    frequency: 'Weekly',
    summary: 'The week in {goods}: what moved, who traded, and what the coming days hold.',
    hasWorkbook: true,
  },
  {
    suffix: 'R',
    name: '{region} {sector} Monitor',
    contentType: 'Market Reports',
    frequency: 'Weekly',
    summary: 'Supply, demand and trade flows of {goods} in {region}.',
  },
  {
    suffix: 'S',
    name: '{sector} Short-Term Outlook',
    contentType: 'Research Reports',
    frequency: 'Monthly',
    summary: 'Our view of {goods} balances and prices over the next eighteen months.',
    hasWorkbook: true,
    isFeatured: true,
    chapters: ['Europe'],
  },
  {
    suffix: 'L',
    name: '{sector} Long-Term Outlook to 2050',
    contentType: 'Research Reports',
    frequency: 'Quarterly',
    summary: 'Three scenarios for {goods}, with the assumptions behind each.',
    isFeatured: true,
  },
  {
    suffix: 'C',
    name: '{sector} Cost and Capacity Study',
    contentType: 'Research Reports',
    frequency: 'Quarterly',
    summary: 'What it costs to produce {goods}, site by site.',
    hasWorkbook: true,
    chapters: ['Europe', 'Middle East'],
  },
  {
    suffix: 'P',
    name: 'Company Profile: {company}',
    contentType: 'Company Profile Reports',
    frequency: 'Quarterly',
    summary: 'Assets, plans and finances of the company.',
  },
  {
    suffix: 'M',
    name: 'Market Profile: {sector}, {region}',
    contentType: 'Market Profile Reports',
    frequency: 'Quarterly',
    summary: 'Producers, consumers and rules of the {goods} market in {region}.',
  },
];

const publicationsOf = (market: Market): Publication[] => {
  const random = createRandom(`publications of ${market.sector}`);
  const region = random.pick(market.news.filter(({ geographies }) => geographies[0] !== 'Global'))
    .geographies[0];
  const words: Record<string, string> = {
    sector: market.sector,
    goods: market.goods,
    region: region ?? 'Europe',
    company: random.pick(market.words.company ?? []),
  };
  const fill = (text: string) =>
    text.replace(/\{(\w+)\}/g, (_match, word: string) => words[word] ?? '');
  return kinds.map(
    ({
      suffix,
      name,
      summary,
      chapters = [],
      hasWorkbook = false,
      isFeatured = false,
      ...kind
    }) => ({
      ...kind,
      name: fill(name),
      summary: fill(summary),
      hasWorkbook,
      isFeatured,
      market,
      code: `${market.serviceLine}${suffix}`,
      geographies: name.includes('{region}') ? [words.region ?? ''] : ['Global', ...chapters],
    }),
  );
};

export const publications = [...markets.flatMap(publicationsOf), ...namedPublications];
