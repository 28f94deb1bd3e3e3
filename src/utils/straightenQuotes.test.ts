import { hasWords } from './straightenQuotes';

test.each([
  ["O'Neil Point", 'o’neil '],
  ['Brent crude', ' '],
])('%s has the words %j', (text, words) => {
  expect(hasWords(text, words)).toBe(true);
});
