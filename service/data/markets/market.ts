import type { Vocabulary } from '../phrases';

/** A story as a pattern; `phrases.ts` tells how patterns are written. */
export type Story = {
  headline: string;
  lead: string;
  commodities: string[];
  geographies: string[];
  topic: string;
};

export type Benchmark = {
  /** Its code among the prices. */
  symbol: string;
  name: string;
  unit: string;
  /** What it costs on an ordinary day. */
  level: number;
  decimals: number;
};

/** What one desk of the newsroom writes about. */
export type Market = {
  /** The key sector, by which the menus and filters name it. */
  sector: string;
  /** Begins the numbers of its key pages. */
  serviceLine: string;
  commodity: string;
  /** What it trades in, as a sentence says it. */
  goods: string;
  words: Vocabulary;
  benchmarks: Benchmark[];
  /** What its pictures show; weather maps are PNG files, all others are drawn as SVG. */
  scenes: (Scene | 'weather')[];
  /** Happenings of the day. */
  news: Story[];
  /** What the editors saw in their market, day by day. */
  commentary: Story[];
  /** Longer pieces that look behind the news. */
  analysis: Story[];
  /** Paragraphs that fit under any story of this market. */
  details: string[];
};

export type Scene = 'refinery' | 'tanker' | 'mine' | 'field' | 'grid' | 'terminal' | 'mill';
