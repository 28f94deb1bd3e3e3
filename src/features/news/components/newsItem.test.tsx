import { fireEvent, screen } from '@testing-library/react-native';

import { configService } from '@/config/configService';
import { newsDetailsReducer } from '@/features/article/newsDetails';
import { bookmarksReducer } from '@/features/bookmarks/slice';
import { openLink } from '@/platform/otherApps/links';
import { isValidMedia, toSafeUrl } from '@/records/articles/mediaLinks';
import { getNewsItemSummary, truncateString } from '@/records/articles/newsItemSummary';
import type { NewsSearchItem } from '@/records/articles/types';
import { renderComponent } from '@/testing/renderComponent';
import { parseHtml } from '@/utils/parseHtml';

import { getPictureName } from '../infographics/useInfographicDownload';
import { byType } from '../selectors';
import { newsReducer } from '../slice';
import { NewsItem } from './NewsItem';

jest.mock('@/platform/otherApps/links');
jest.mock('@/platform/pages/LocalPage', () => ({ LocalPage: () => null }));

const reducers = { bookmarks: bookmarksReducer, newsDetails: newsDetailsReducer };
const letters = (count: number) => 'x'.repeat(count);

test.each([
  ['exactly the limit', letters(300), letters(300)],
  ['one character more', `${letters(250)} ${letters(50)}`, `${letters(250)}...`],
  ['one long word', letters(400), `${letters(300)}...`],
  [
    'a language that has no blanks',
    `${letters(9)} ${letters(400)}`,
    `${letters(9)} ${letters(290)}...`,
  ],
])('a summary with the length of %s', (_name, text, expected) => {
  expect(truncateString(text)).toBe(expected);
});

test('a card without a summary shows the next best text', () => {
  expect(getNewsItemSummary({ item: { Summary: '', LeadText: 'lead' } })).toBe('lead');
  expect(getNewsItemSummary({ item: { Content: letters(400) } })).toHaveLength(400);
  expect(getNewsItemSummary({ item: { Summary: 'text' }, hideContent: true })).toBeUndefined();
});

test('HTML becomes text, whatever it holds and wherever it was cut', () => {
  const textOf = (html: string) =>
    parseHtml(html).map(({ runs, isListItem }) => [
      runs.map(({ text }) => text).join(''),
      isListItem,
    ]);
  expect(textOf('<p> One  <b>two</b>\n</p><ul><li>three &amp; four</li></ul>')).toEqual([
    ['One two', false],
    ['three & four', true],
  ]);
  expect(textOf('<ul><li><h4>one</h4>still one</li><li><br></li><li>two</li></ul>')).toEqual([
    ['one', true],
    ['still one', false],
    ['two', true],
  ]);
  expect(textOf('safe <img src=x onerror="alert(1)"><script>alert(2)</script> text')).toEqual([
    ['safe text', false],
  ]);
  expect(textOf('cut inside <a href="https://exa...')).toEqual([['cut inside', false]]);
});

const item: NewsSearchItem = {
  Id: '1',
  Headline: 'Brent &amp; WTI <i>part</i>',
  ContentType: 'Alt Analysis',
  Geography: ['Asia'],
  Commodity: ['Asia', 'Crude Oil'],
  Summary: 'Read <a href="https://example.com">this</a> or <a href="javascript:x">that</a>',
};

test('a card shows each tag once, and opens the links that lead to pages', () => {
  jest.mocked(openLink).mockResolvedValue(undefined);
  renderComponent(<NewsItem item={item} />, { reducers });
  screen.getByText('Brent & WTI part');
  expect(screen.getAllByText(/^(AltView|Asia|Crude Oil)/)).toHaveLength(3);
  fireEvent.press(screen.getByText('that'));
  fireEvent.press(screen.getByText('this'));
  expect(jest.mocked(openLink).mock.calls).toEqual([['https://example.com']]);
});

test('breaking news show their headline alone and cannot be pressed', () => {
  const open = jest.fn();
  renderComponent(<NewsItem item={{ ...item, ImportantStory: '1' }} onPress={open} />, {
    reducers,
  });
  screen.getByText('Flash');
  expect(screen.queryByText(/Read|AltView/)).toBeNull();
  expect(screen.queryByTestId('share-button-icon')).toBeNull();
  fireEvent.press(screen.getByTestId('news-item'));
  expect(open).not.toHaveBeenCalled();
});

test('the buttons of two issues with the same headline have names of their own', () => {
  const issues = ['2024-03-14', '2024-03-15'].map((day) => (
    <NewsItem key={day} item={{ ...item, Id: day, UpdatedDate: `${day}T16:00:00Z` }} />
  ));
  renderComponent(<>{issues}</>, { reducers });
  for (const button of ['share', 'bookmark']) {
    const found = screen.getAllByRole('button', { name: button });
    const names = new Set(found.map(({ props }) => props.accessibilityValue.text));
    expect(names.size).toBe(issues.length);
  }
});

test.each([
  ['http://media.tavrin.example/film', true],
  ['https://media.tavrin.example.evil.example/film', false],
  ['https://elsewhere.example/talk.mp3', true],
  ['javascript:alert("media.tavrin.example")//.mp3', false],
  ['talk.mp3', false],
  ['http://localhost:8090/platform/web/media/film.mp4', true],
  ['http://localhost:8091/platform/web/media/film.mp4', false],
])('%s plays: %s', (link, isPlayed) => {
  const platform = { Platform: 'http://localhost:8090/platform' };
  jest.spyOn(configService, 'getEnv').mockReturnValue(platform as never);
  expect(isValidMedia(toSafeUrl(link))).toBe(isPlayed);
});

test.each([
  ['Brent/Dubai spread', 'Brent_Dubai spread'],
  ['Where next for "sour" crude?', 'Where next for _sour_ crude_'],
])('the picture of %s is saved under a name that a file can have', (headline, name) => {
  expect(getPictureName(headline, '3/14/2024 1:05:00 PM EST')).toBe(
    `${name}_3_14_2024 1_05_00 PM EST`,
  );
});

const defaults = ['News', 'Data Driven Analysis', 'Event Analysis', 'Factbox', 'Feature'];
test.each([
  [undefined, [...defaults, 'Market Commentary', 'Spot Analysis', 'Long Form Analysis']],
  [[], defaults],
  [['Market Commentary'], ['Market Commentary']],
  [['Flash'], defaults],
  [
    ['Spotlight', 'News'],
    [...defaults, 'Spot Analysis'],
  ],
])('with %j chosen the latest news listen to %j', (chosen, expected) => {
  const news = {
    ...newsReducer(undefined, { type: 'start' }),
    facetFilters: chosen ? { 'Content Type': chosen } : {},
  };
  expect(byType.all.getCurrentContentType({ news })).toEqual(expected);
  expect(byType.top.getCurrentContentType({ news })).toEqual(['Top News']);
});
