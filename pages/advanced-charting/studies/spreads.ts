import { correlate, logReturns, minus, rolling, type Study, type Values, zip } from './study';

const ofPair = (join: (anchor: number, other: number) => number): Study => ({
  others: 1,
  compute: ({ closes, others: [other = []] }) => ({ value: zip(closes, other, join) }),
});

const correlation = (prepare: (closes: Values) => Values): Study => ({
  others: 1,
  comparesMoves: true,
  inputs: { length: 20 },
  compute({ closes, others: [other = []] }, length) {
    const second = prepare(other).map((value) => value ?? Number.NaN);
    return {
      value: rolling(prepare(closes), length, (window, end) =>
        correlate(window, second.slice(end - length + 1, end + 1)),
      ),
    };
  },
});

/**
 * The margin on one barrel of crude, which is the anchor; gasoline and distillate are compared. As
 * many barrels of products are sold as of crude are bought.
 */
const crack = (crude: number, gasoline: number, distillate: number): Study => ({
  others: 2,
  subtractsFrom: 0,
  compute: ({ closes, others: [first = [], second = []] }) => ({
    value: minus(
      zip(first, second, (one, other) => (gasoline * one + distillate * other) / crude),
      closes,
    ),
  }),
});

/** Studies of the anchor against the compared series, in the units in which they are shown. */
export const spreads = {
  spread: { ...ofPair((anchor, other) => anchor - other), subtractsFrom: 0 },
  ratio: ofPair((anchor, other) => anchor / other),
  'spread two symbols': {
    others: 2,
    subtractsFrom: 1,
    compute: ({ others: [first = [], second = []] }) => ({ value: minus(first, second) }),
  },
  'correlation coefficient': correlation((closes) => closes),
  'correlation - log': correlation(logReturns),
  '3.2.1 crack spreads': crack(3, 2, 1),
  '2.2.1 crack spreads': crack(2, 1, 1),
} satisfies Record<string, Study>;
