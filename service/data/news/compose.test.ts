import { lng } from '../markets/lng';
import { createArchive } from '../prices/archive';
import { createPrices } from '../prices/createPrices';
import { compose } from './compose';

test('a headline about JKM names its last assessment', () => {
  const time = Date.UTC(2025, 2, 12, 9);
  const archive = createArchive(createPrices(1, time));
  const [assessed] = archive.listAssessments('LNG137', time, 1);
  const story = lng.news.find(({ headline }) => headline.startsWith('JKM'));
  if (!assessed || !story) throw new Error('JKM is not in the news');

  const draft = { archive, market: lng, story, time, region: 'Japan', contentType: 'News' };
  for (const seed of ['a', 'b', 'c', 'd'])
    expect(compose({ ...draft, seed }).headline).toContain(`$${assessed.value.toFixed(3)}/MMBtu`);
});
