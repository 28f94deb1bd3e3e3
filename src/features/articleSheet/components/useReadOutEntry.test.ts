import type { ArticleViewModel } from '@/features/article/types';
import type { PlaylistItem } from '@/features/audible/slice';

import { getReadOutText, writeEntry } from './useReadOutEntry';

const article: Pick<
  ArticleViewModel,
  'id' | 'author' | 'body' | 'highlightedContent' | 'isTabular'
> = {
  id: 'a',
  author: [['First Author', 'first@example.com'], ['Second Author']],
  highlightedContent: '<ul><li>Up 100%</li></ul>',
  isTabular: false,
  body: '<p>Oil &amp; gas</p>\n<p>rose.</p>',
};
const read = (changes: Partial<typeof article>, isActive = true) =>
  getReadOutText({
    article: { ...article, ...changes },
    headline: 'Oil & gas',
    infoLine: '3/5/2024 London',
    isActive,
  });
const head = 'Oil & gas. 3/5/2024 London';
const authors = '  Author First Author, Second Author';

test.each([
  ['the current page', read({}), `${head}${authors}Up 100% Oil & gas\nrose.`],
  ['a page beside it', read({}, false), `${head}${authors} Oil & gas\nrose.`],
  ['a table', read({ isTabular: true }), `${head}${authors} Oil & gas\nrose.`],
  ['an article without authors', read({ author: [] }, false), `${head} Oil & gas\nrose.`],
])('the voice reads %s', (_, text, expected) => {
  expect(text).toBe(expected);
});

test('articles are read in the order of their list, whenever they are ready', () => {
  const playlist: PlaylistItem[] = [];
  const order = ['a', 'b', 'c', 'd'];
  for (const id of ['c', 'd', 'b', 'related', 'a']) writeEntry(playlist, { id, text: '' }, order);
  expect(playlist.map(({ id }) => id)).toEqual(['a', 'b', 'c', 'd', 'related']);

  expect(writeEntry(playlist, { id: 'b', text: 'Longer' }, order)).toEqual({ id: 'b', text: '' });
  expect(playlist).toHaveLength(5);
  expect(playlist[1]).toEqual({ id: 'b', text: 'Longer' });
});
