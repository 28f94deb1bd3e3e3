import { makeDocument } from '../files/makeDocument';
import type { Market } from '../markets/market';
import type { Archive } from '../prices/archive';

/** HTML. */
export const methodologyParagraphs = [
  'An assessment is the value at which a standard cargo could have traded at the close of its market. It rests on firm bids, offers and trades that are open to the whole market.',
  'Where cargoes differ in quality, size, place or time, they are brought to the standard. Where nothing trades, the editor judges from related markets, and says so in the rationale.',
];

/** The last part of the address of a market's guide. */
export const getMethodologyName = ({ sector }: Market) =>
  `methodology/${sector.toLowerCase().replaceAll(' ', '-')}.pdf`;

export function makeMethodologyGuide(market: Market, archive: Archive) {
  const specifications = market.benchmarks.map(
    ({ name, symbol, unit, decimals }) =>
      `<p>${name} (${symbol}) is published on every working day in ${unit}, to ${decimals} decimal places.</p>`,
  );
  return makeDocument(
    'pdf',
    {
      id: getMethodologyName(market),
      title: `Methodology and Specifications: ${market.sector}`,
      subtitle: `How the prices of ${market.goods} are assessed`,
      body: [
        '<h2>Method</h2>',
        ...methodologyParagraphs.map((paragraph) => `<p>${paragraph}</p>`),
        '<h2>Specifications</h2>',
        ...specifications,
      ].join(''),
      market,
      time: Date.now(),
    },
    archive,
  );
}
