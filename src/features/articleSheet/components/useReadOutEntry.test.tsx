import { configureStore } from '@reduxjs/toolkit';
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import type { ArticleViewModel } from '@/features/article/types';
import {
  audibleReducer,
  pause,
  play,
  type PlaylistItem,
  speakStatus,
  speakTextStarted,
} from '@/features/audible/slice';

import { getReadOutText, useReadOutEntry, writeEntry } from './useReadOutEntry';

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
  ['the current page', read({}), `${head}${authors}. Up 100%. Oil & gas. rose.`],
  ['a page beside it', read({}, false), `${head}${authors}. Oil & gas. rose.`],
  [
    'a table',
    read({ isTabular: true, body: 'Oil   9\n<s>8</s> Gas  7' }),
    `${head}${authors}. Oil, 9. Gas, 7`,
  ],
  ['an article without authors', read({ author: [] }, false), `${head}. Oil & gas. rose.`],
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

test.each([
  ['goes on with', [], true],
  ['that is paused does not begin by itself with', [pause()], false],
])('a voice %s a text that comes late', (_, halts, isHeard) => {
  const store = configureStore({ reducer: { audible: audibleReducer } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>{children}</Provider>
  );
  const page = {
    id: 'a',
    isReady: true,
    order: ['a'],
    headline: 'Oil',
    infoLine: '',
    isActive: true,
  };
  const late = { ...article, language: 'English' };
  const { rerender } = renderHook(useReadOutEntry, {
    wrapper,
    initialProps: { ...page, article: { ...late, body: '' } },
  });
  const steps = [
    play('a', 'news', 'Oil'),
    speakStatus({ ttsStatus: 'started' }),
    speakTextStarted(),
  ];
  for (const step of [...steps, ...halts]) store.dispatch(step);
  const { beginnings } = store.getState().audible;

  rerender({ ...page, article: late });
  const { isLoading, pieces, ...state } = store.getState().audible;
  expect(state.beginnings).toBe(beginnings + 1);
  expect([isLoading, pieces.length > 0]).toEqual([isHeard, isHeard]);
});
