import { fireEvent, screen, within } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { newsDetailsReducer } from '@/features/article/newsDetails';
import { bookmarksReducer } from '@/features/bookmarks/slice';
import { HeardItem } from '@/features/heards/components/HeardItem';
import { getPlaylist } from '@/records/articles/newsItemSummary';
import { shareArticle } from '@/services/share/shareLink';
import { renderComponent } from '@/testing/renderComponent';
import { joinSentences } from '@/utils/htmlText';

import { NewsItemContent } from './NewsItemContent';
import { ShareAndBookmarks } from './ShareAndBookmarks';

jest.mock('@/services/usage/articleEvents');
jest.mock('@/services/share/shareLink', () => ({ shareArticle: jest.fn(async () => {}) }));

/** What is drawn, with tildes around what is struck out. */
function readDrawn(node: ReactTestInstance | string): string {
  if (typeof node === 'string') return node;
  const text = node.children.map(readDrawn).join('').replaceAll('\u00a0', ' ');
  const isStruckOut =
    typeof node.type === 'string' &&
    /line-through/.test(StyleSheet.flatten(node.props.style)?.textDecorationLine ?? '');
  return isStruckOut ? `~${text}~` : text;
}

const cells = (...texts: string[]) =>
  `<tr>${texts.map((one) => `<td>${one}</td>`).join('\n')}</tr>`;

const noFacets = { Geography: [], Commodity: [], ServiceLine: [], PageNumber: [] };

type Ways = {
  /** Each paragraph, row or list entry. */
  screen: string[];
  /** What a voice reads, and the label for screen readers. */
  heard: string;
  /** A headline, also where it is shared. */
  headline: string;
};

test.each<[name: string, markup: string, Ways]>([
  [
    'a table',
    `<table>${cells('Copper', '<p>9777</p>', '+88', '+0.91%', '9689', '10340', '$/mt')}${cells('Zinc', '2500')}</table>`,
    {
      screen: ['Copper  9777  +88  +0.91%  9689  10340  $/mt', 'Zinc  2500'],
      heard: 'Copper, 9777, +88, +0.91%, 9689, 10340, $/mt. Zinc, 2500',
      headline: 'Copper  9777  +88  +0.91%  9689  10340  $/mt; Zinc  2500',
    },
  ],
  [
    'struck-out figures',
    'Brent at <s><u>$80.10</u></s> $81.20, WTI <span style="text-decoration: line-through">$76</span> $77, Dubai $<s>75</s> 78',
    {
      screen: ['Brent at ~$80.10~ $81.20, WTI ~$76~ $77, Dubai $~75~ 78'],
      heard: 'Brent at $81.20, WTI $77, Dubai $78',
      headline: 'Brent at $81.20, WTI $77, Dubai $78',
    },
  ],
  [
    'figures struck out in several runs',
    `At <s><b>80</b>.10 or</s> 81.20<table>${cells('Dated', '<s><b>0</b>.10</s>', '-0.10')}</table>`,
    {
      screen: ['At ~80~~.10 or~ 81.20', 'Dated  ~0~~.10~  -0.10'],
      heard: 'At 81.20. Dated, –, -0.10',
      headline: 'At 81.20 Dated  –  -0.10',
    },
  ],
  [
    'cells without a valid figure',
    `<table>${cells('Dated', '<s>0.10</s>', '-0.10', '0.00')}${cells('WTI', '', '7')}</table>`,
    {
      screen: ['Dated  ~0.10~  -0.10  0.00', 'WTI  –  7'],
      heard: 'Dated, –, -0.10, 0.00. WTI, –, 7',
      headline: 'Dated  –  -0.10  0.00; WTI  –  7',
    },
  ],
  [
    'cells over two lines, and blanks inside tags',
    `<table>${cells('Brent<br>dated', '80 <b> </b> to 81')}</table>`,
    {
      screen: ['Brent dated  80 to 81'],
      heard: 'Brent dated, 80 to 81',
      headline: 'Brent dated  80 to 81',
    },
  ],
  [
    'a table with headings',
    `<table>${cells('<b>Page</b>', '<b>Was</b>', '<b>Is</b>')}${cells('Dated', '<s>0.10</s>', '<s>0.10</s> -0.10')}${cells('WTI<br>Cushing', '', '7')}</table>`,
    {
      screen: ['Page', 'Dated: Was ~0.10~, Is ~0.10~ -0.10', 'WTI Cushing: Is 7'],
      heard: 'Page. Dated: Was –, Is -0.10. WTI Cushing: Is 7',
      headline: 'Page Dated: Was –, Is -0.10; WTI Cushing: Is 7',
    },
  ],
  [
    'footnotes and powers',
    'Dated at $81.20<sup>1</sup>, stocks of 10<sup>6</sup> b, 2 t of CO<sub>2</sub>',
    {
      screen: ['Dated at $81.20¹, stocks of 10⁶ b, 2 t of CO₂'],
      heard: 'Dated at $81.20¹, stocks of 10⁶ b, 2 t of CO₂',
      headline: 'Dated at $81.20¹, stocks of 10⁶ b, 2 t of CO₂',
    },
  ],
  [
    'prices after angle brackets',
    'TTF Jan seen <EUR30/MWh, offers at EUR31.50 and <b>O&apos;Neil</b> >$85',
    {
      screen: ["TTF Jan seen <EUR30/MWh, offers at EUR31.50 and O'Neil >$85"],
      heard: "TTF Jan seen <EUR30/MWh, offers at EUR31.50 and O'Neil >$85",
      headline: "TTF Jan seen <EUR30/MWh, offers at EUR31.50 and O'Neil >$85",
    },
  ],
  [
    'tags of a web page beside a price',
    '<p _ngcontent-c4="">Bids <80, <b _ngcontent-c4="" class="x">offers</b> <EUR85</p><app-note @open="a">Firm</app-note>',
    {
      screen: ['Bids <80, offers <EUR85', 'Firm'],
      heard: 'Bids <80, offers <EUR85. Firm',
      headline: 'Bids <80, offers <EUR85 Firm',
    },
  ],
  [
    'a heading, a list and a paragraph',
    '<h3>The market of today</h3><ul><li>Brent rose</li><li>Why?</li></ul><p>By 5%<br>to $81</p>',
    {
      screen: ['The market of today', 'Brent rose', 'Why?', 'By 5%\nto $81'],
      heard: 'The market of today. Brent rose. Why? By 5%. to $81',
      headline: 'The market of today Brent rose Why? By 5% to $81',
    },
  ],
  [
    'lines of figures',
    '<pre>Brent   80.1\r\nWTI      9.4</pre>',
    {
      screen: ['Brent   80.1\nWTI      9.4'],
      heard: 'Brent, 80.1. WTI, 9.4',
      headline: 'Brent  80.1; WTI  9.4',
    },
  ],
])('%s', (_name, markup, { screen: drawn, heard, headline }) => {
  const item = { Id: '1', Headline: markup, LeadText: markup };
  renderComponent(
    <>
      <NewsItemContent testID="content">{markup}</NewsItemContent>
      <HeardItem item={{ ...item, Body: markup, ...noFacets }} />
      <ShareAndBookmarks item={item} />
    </>,
    { reducers: { bookmarks: bookmarksReducer, newsDetails: newsDetailsReducer } },
  );

  const blocks = within(screen.getByTestId('content')).getAllByTestId('text-component');
  expect(blocks.map(readDrawn)).toEqual(drawn);
  const labels = blocks.map((block) => block.props.accessibilityLabel ?? readDrawn(block));
  expect(joinSentences(labels)).toBe(heard);
  expect(screen.getByTestId('heard-item').props.accessibilityLabel).toBe(`${heard}, `);
  expect(getPlaylist([item])[0]?.text).toBe(`${heard}${heard.endsWith('?') ? '' : '.'} ${heard}`);

  fireEvent.press(screen.getByRole('button', { name: 'share' }));
  expect(shareArticle).toHaveBeenLastCalledWith(expect.objectContaining({ Headline: headline }));
});
