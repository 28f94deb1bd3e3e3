import { replaceTagSigns } from './htmlText';
import { shortenHtml } from './shortenHtml';
import { cutText } from './texts';

const shorten = (text: string) => (text.length > 20 ? `${cutText(text, 20)}...` : text);
const style = 'mso-margin-top-alt: auto; font-family: "Aptos", sans-serif';

test.each([
  ['short', `<p style='${style}'>\n  Brent\n  rose\n</p>`, 'Brent rose'],
  [
    'long',
    `<style>p { margin: 0 }</style><p style='${style}'>Brent rose by <b>5% today</b></p>`,
    'Brent rose by 5% tod...',
  ],
  [
    'cut after a character reference',
    'Brent &amp; WTI are up &amp; away',
    'Brent & WTI are up &...',
  ],
  ['cut within a figure', '<p>Copper is now at <b>$9,777.50</b></p>', 'Copper is now at $...'],
  [
    'cut beside a price that is no tag',
    'TTF seen at <EUR30/MWh, not more',
    'TTF seen at <EUR30/M...',
  ],
  [
    'short behind a hidden preview',
    '<div style="display:none">Crude <br>markets at <b>noon</b></div><p>Brent rose by <b>5%</b></p>',
    'Brent rose by 5%',
  ],
])('the text of markup that is %s', (_, html, expected) => {
  expect(replaceTagSigns(shortenHtml(html, shorten))).toBe(expected);
});
