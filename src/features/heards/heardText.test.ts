import { readHeardText } from './heardText';

test.each([
  ['Buyers <80, sellers >85', 'Buyers <80, sellers >85'],
  ['<p>Bids &amp; offers</p><p>at $7<b>8</b>\tnow</p>', 'Bids & offers at $78 now'],
  ['&amp;lt; and &lt;b&gt;', '&lt; and <b>'],
  ['Cut off <a href="', 'Cut off'],
])('%s reads %s', (markup, words) => {
  expect(readHeardText(markup)).toBe(words);
});
