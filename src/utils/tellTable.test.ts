import { editorsTables } from '@/testing/editorsTables';

import { getHtmlToPlainText, replaceTagSigns } from './htmlText';

const ways = { 'a short text': replaceTagSigns, 'the voice': getHtmlToPlainText };

test.each(
  Object.entries(ways).flatMap(([way, tell]) =>
    editorsTables
      .filter(({ heard }) => !heard)
      .map((table) => [way, table.title, { ...table, tell }] as const),
  ),
)('%s tells each figure with its heading, behind its name: %s', (_way, _title, table) => {
  const told = table.tell(table.html);
  for (const { text, headings, names } of table.figures) {
    const figure = [...headings, text].join(' ');
    expect(told).toContain(figure);
    const before = told.slice(0, told.indexOf(figure));
    const isNearest = (name: string, place: number) =>
      table.figures.every(
        ({ names: others }) =>
          others[place] === name ||
          before.lastIndexOf(others[place] ?? '\0') < before.lastIndexOf(name),
      );
    expect(names.filter(isNearest)).toEqual(names);
  }
});

const withTexts = editorsTables.flatMap(({ title, html, heard }) =>
  heard ? ([[title, html, heard]] as const) : [],
);

const table = (...rows: string[]) =>
  `<table>${rows.map((row) => `<tr><td>${row.split('|').join('</td><td>')}</td></tr>`).join('')}</table>`;

/** Marks the texts of the first row, or also of further ones, as headings. */
const mark = (html: string, rows = 1) =>
  html
    .split('</tr>')
    .map((row, index) => (index < rows ? row.replace(/td>/g, 'th>').replace(/<td/g, '<th') : row))
    .join('</tr>');

test.each<readonly [string, string, string]>([
  ...withTexts,
  [
    'years as headings',
    mark(table('Country|2023|2024', 'Chile|5.3|5.5')),
    'Country. Chile: 2023: 5.3, 2024: 5.5',
  ],
  [
    'grades as headings',
    mark(table('Port|0.5%|3.5%', 'Rotterdam|511|436')),
    'Port. Rotterdam: 0.5% 511, 3.5% 436',
  ],
  [
    'a sign as a heading',
    mark(table('Product|2023|2024|%', 'Jet|5|6|7')),
    'Product. Jet: 2023: 5, 2024: 6, % 7',
  ],
  [
    'numbers in place of names',
    mark(table('Lot|Bid|Offer', '1|80|81', '2|79|82')),
    'Lot 1: Bid 80, Offer 81. Lot 2: Bid 79, Offer 82',
  ],
  [
    'merged headings over an empty cell',
    mark(
      table('|Barges|Cargoes', 'Product|Bid|Offer|Bid|Offer', 'Jet|1.5|2.5|3.5|4.5').replace(
        /<td>(Barges|Cargoes)/g,
        '<td colspan="2">$1',
      ),
      2,
    ),
    'Product. Jet: Barges Bid 1.5, Barges Offer 2.5, Cargoes Bid 3.5, Cargoes Offer 4.5',
  ],
  [
    'an empty cell over its names, and a first row without a figure',
    table('|<b>Jan</b>|<b>Feb</b>', 'Antwerp|shut|shut', 'Ghent|300|310'),
    'Antwerp: Jan shut, Feb shut. Ghent: Jan 300, Feb 310',
  ],
  [
    'headings that are not marked',
    table('Plant|Status|Output', 'Antwerp|Shut|unknown', 'Ghent|Open|300'),
    'Plant, Status, Output. Antwerp, Shut, unknown. Ghent, Open, 300',
  ],
  [
    'other headings further down',
    table(
      '<b>Europe</b>|<b>Jan</b>|<b>Feb</b>',
      'Jet|1.5|2.5',
      '<b>Asia</b>|<b>Mar</b>|<b>Apr</b>',
      'Jet|3.5|4.5',
    ),
    'Europe, Jan, Feb. Jet, 1.5, 2.5. Asia, Mar, Apr. Jet, 3.5, 4.5',
  ],
  [
    'a total in cells for headings',
    mark(table('Grade|Bid|Offer', 'Urals|70|71', 'All|75|76', 'Dated|80|81')).replace(
      /(<td>)(All|75|76)<.td>/g,
      '<th>$2</th>',
    ),
    'Grade, Bid, Offer. Urals, 70, 71. All, 75, 76. Dated, 80, 81',
  ],
  [
    'prices with letters, without headings',
    table('Brent|$81/b|higher', 'WTI|$76/b|-0.5'),
    'Brent, $81/b, higher. WTI, $76/b, -0.5',
  ],
  [
    'a cell that claims too many places',
    table('Grade|Bid', 'Urals|70').replace('<td>70', '<td colspan="1e9" rowspan="999999999">70'),
    'Grade, Bid. Urals, 70',
  ],
  [
    'a row of plain words that a word processor marks for other scripts only',
    table(
      '<b>Product</b>|<b>Bid</b>|<b>Offer</b>',
      ...['Gasoil|no bids|no offers', 'Jet|697.00|698.00'].map((row) =>
        row.replace(/[^|]+/g, '<span style="mso-bidi-font-weight:bold">$&</span>'),
      ),
    ),
    'Product. Gasoil: Bid no bids, Offer no offers. Jet: Bid 697.00, Offer 698.00',
  ],
  [
    'unmarked headings over nothing but figures',
    table('Product|Bid|Offer', 'Gasoil|841.00|844.00', 'Jet|871.50|873.00'),
    'Product. Gasoil: Bid 841.00, Offer 844.00. Jet: Bid 871.50, Offer 873.00',
  ],
  [
    'two rows of bold headings, and their corner in the second',
    table(
      '|<b>Barges</b>|<b>Cargoes</b>',
      '<b>Product</b>|<b>$/mt</b>|<b>$/b</b>',
      'Jet|shut|872.00',
    ),
    'Product. Jet: Barges $/mt shut, Cargoes $/b 872.00',
  ],
  [
    'prices in the first of its rows, without headings',
    table('TD3C|WS62|WS65', 'TD20|71|73'),
    'TD3C, WS62, WS65. TD20, 71, 73',
  ],
  [
    'words over figures, but no names',
    table('Jan|Feb|Mar', '81|82|83'),
    'Jan, Feb, Mar. 81, 82, 83',
  ],
  [
    'hidden sorting keys',
    table('Brent|<span style="display:none">0081</span>81.20|<i style="display: none">b</i>up'),
    'Brent, 81.20, up',
  ],
  ['paragraphs side by side', table('<p>One.</p><p>Two.</p>|3'), 'One. Two. 3'],
])('the voice reads a table with %s', (_, html, expected) => {
  expect(getHtmlToPlainText(html)).toBe(expected);
});
