/*
 * Checks that headlines quote the latest assessment of the right benchmark, with its own unit and
 * number of decimals. Time and price seed are fixed, so a failure can be repeated.
 */
import { lng } from '../markets/lng';
import { steel } from '../markets/steel';
import { createArchive } from '../prices/archive';
import { createPrices } from '../prices/createPrices';
import { createPriceDesk } from '../prices/priceDesk';
import { compose } from './compose';

test.each([
  ['JKM', lng, 'LNG137', (value: number) => `$${value.toFixed(3)}/MMBtu`],
  ['Iron ore', steel, 'STL137', (value: number) => `$${value.toFixed(2)}/dmt`],
])('a headline about %s names its last assessment', (name, market, symbol, write) => {
  const time = Date.UTC(2025, 2, 12, 9);
  const archive = createArchive(createPriceDesk(createPrices(1, time)));
  const [assessed] = archive.listAssessments(symbol, time, 1);
  const story = market.news.find(({ headline }) => headline.startsWith(name));
  if (!assessed || !story) throw new Error(`${name} is not in the news`);

  const draft = { archive, market, story, time, region: 'Japan', contentType: 'News' };
  // Several seeds, because a single one could pick the right benchmark by chance even if compose
  // ignored the symbol of the story.
  for (const seed of ['a', 'b', 'c', 'd'])
    expect(compose({ ...draft, seed }).headline).toContain(write(assessed.value));
});
