import type { Market } from '../markets/market';
import { metals } from '../markets/metals';
import { power } from '../markets/power';
import { refinedProducts } from '../markets/refinedProducts';
import { shipping } from '../markets/shipping';
import type { Publication } from './publications';

const publish = (
  market: Market,
  letter: string,
  own: Pick<Publication, 'name' | 'frequency' | 'age' | 'summary'>,
): Publication => ({
  ...own,
  market,
  contentType: 'Market Reports',
  code: `${market.serviceLine}${letter}`,
  geographies: ['Global'],
  hasWorkbook: false,
  isFeatured: false,
});

/** The code of a report of which a new issue comes every minute or so while the market moves. */
export const hourlyCode = `${shipping.serviceLine}H`;

/**
 * Reports whose names have what real ones have and patterns lack. Names are searched for, listed in
 * queries, shortened, saved and shared, so each sign here has a way to go wrong.
 */
export const namedPublications: Publication[] = [
  // An apostrophe and brackets.
  publish(shipping, 'H', {
    name: "Bunker Buyer's Hourly (0.5% Sulfur)",
    frequency: 'Daily',
    age: 5.5,
    summary: 'What ships paid for fuel in the last hour: <s>12</s> 14 ports, bids <$500/mt.',
  }),
  // A comma and "&".
  publish(metals, 'A', {
    name: 'Lead, Tin & Minor Metals',
    frequency: 'Weekly',
    age: 8.5,
    summary: 'Prices of lead, tin &amp; minor metals, with stocks in 10<sup>3</sup> mt.',
  }),
  // Accents.
  publish(power, 'A', {
    name: 'Électricité: la semaine du marché européen',
    frequency: 'Weekly',
    age: 9.5,
    summary: 'Prix et échanges d’électricité en Europe.',
  }),
  // Seventy letters, the longest name that the publishing system takes.
  publish(refinedProducts, 'A', {
    name: 'Atlantic Basin Gasoline, Naphtha and Blending Components Weekly Review',
    frequency: 'Weekly',
    age: 12.5,
    summary: 'Gasoline and what is blended into it, on both sides of the Atlantic.',
  }),
];
