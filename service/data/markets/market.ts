import type { Vocabulary } from '../phrases';

/** A story as a pattern; `phrases.ts` tells how patterns are written. */
export type Story = {
  /** The benchmark whose price it tells; any of the market's, unless given. */
  symbol?: string;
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
  /** Its usual price. */
  level: number;
  decimals: number;
  /** If it is narrower than the market's. */
  commodity?: string;
};

/** A market, which one desk of the newsroom writes about. */
export type Market = {
  /** The key sector, by which the menus and filters name it. */
  sector: string;
  /** The first letters of its page numbers. */
  serviceLine: string;
  commodity: string;
  /** The goods that are traded, as a sentence names them. */
  goods: string;
  words: Vocabulary;
  benchmarks: Benchmark[];
  /** The subjects of its pictures. Weather maps are PNG files, all others SVG. */
  scenes: (Scene | 'weather')[];
  /** Stories about events of the day. */
  news: Story[];
  /** Stories with the editors' comments on the market. */
  commentary: Story[];
  /** Stories of longer articles about the background. */
  analysis: Story[];
  /** Paragraphs that fit under any story of this market. */
  details: string[];
};

export type Scene = 'refinery' | 'tanker' | 'mine' | 'field' | 'grid' | 'terminal' | 'mill';
