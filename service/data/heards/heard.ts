import type { Price } from '../prices/createPrices';
import type { Random } from '../random';
import type { Entry } from '../search/entry';
import { toSearchText } from '../search/query';
import { commodityTree, geographyTree, withAllAbove } from '../trees';
import { editTalk } from './editTalk';
import { makeTalk, type Talk, writeTalk } from './talk';

export type Heard = Entry & {
  /** The id of its article. Lists identify a heard by this id and its version. */
  id: string;
  price: Price;
  talk: Talk;
  headline: string;
  /** Plain text. */
  body: string;
  /** The body with its markup, if a reporter has typed it. */
  typed?: string;
  /** The reporter filled in the form, so the heard can be shown in a table. */
  isStructured: boolean;
  pageNumbers: string[];
};

/** Each desk has its own page in every service line, and one more for benchmarks. */
const deskPages = { UK: '0005', Singapore: '0190', US: '0400' };
const BENCHMARK_PAGE = '0003';

const fields: Record<string, (heard: Heard) => Iterable<string>> = {
  commodity: ({ price }) => withAllAbove(commodityTree, [price.commodity]),
  geography: ({ price }) => withAllAbove(geographyTree, [price.region]),
  market: ({ price }) => [price.market.sector],
  serviceLine: ({ price }) => [price.market.serviceLine],
  pageNumber: ({ pageNumbers }) => pageNumbers,
};

type Occasion = Pick<Heard, 'id' | 'price' | 'time' | 'isStructured'> & {
  /** The value of the price at that time. */
  value: number;
  isTyped?: boolean;
};

export function makeHeard({ value, isTyped, ...occasion }: Occasion, random: Random): Heard {
  const { price, time } = occasion;
  const talk = makeTalk(price, value, time, random);
  const words = writeTalk(price, talk);
  const heard: Heard = {
    ...occasion,
    ...words,
    typed: isTyped ? editTalk(price, talk, Number(occasion.id)) : undefined,
    talk,
    pageNumbers: [deskPages[price.desk], ...(price.isBenchmark ? [BENCHMARK_PAGE] : [])],
    text: toSearchText(`${words.body} ${talk.kind} ${price.commodity} ${price.region}`),
    values: (field) => fields[field]?.(heard) ?? [],
  };
  return heard;
}
