import { fireEvent, screen } from '@testing-library/react-native';

import { openLink } from '@/platform/otherApps/links';
import { renderComponent } from '@/testing/renderComponent';

import { getTextWithLinks } from './getTextWithLinks';
import { GridInfo } from './GridInfo';

jest.mock('@/platform/otherApps/links', () => ({ openLink: jest.fn(async () => {}) }));

const first = { link: 'https://a.example/1' };
const second = { link: 'http://b.example' };

test.each([
  [undefined, []],
  ['No link', [{ text: 'No link' }]],
  ['See https://a.example/1 for more', [{ text: 'See ' }, first, { text: ' for more' }]],
  ['http://b.example', [second]],
  [
    `See http://b.example ${'and '.repeat(9)}https://a.example/1`,
    [{ text: 'See ' }, second, { text: ` ${'and '.repeat(9)}` }, first],
  ],
])('%s', (text, segments) => {
  expect(getTextWithLinks(text)).toEqual(segments);
});

test('shows the first note, then all of them, and opens their links', () => {
  renderComponent(<GridInfo footer="Terms: https://a.example/1" header="Oil &amp; gas" />);
  expect(screen.getByText('Oil & gas')).toBeTruthy();
  expect(screen.queryByText(/Terms/)).toBeNull();
  fireEvent.press(screen.getByText(/More/));
  fireEvent.press(screen.getByText('https://a.example/1'));
  expect(openLink).toHaveBeenCalledWith('https://a.example/1');
  fireEvent.press(screen.getByText(/Show less/));
  expect(screen.queryByText(/Terms/)).toBeNull();
});
