import { formatCount } from './formatCount';

test('a count has a comma between its groups of digits', () => {
  expect(formatCount(1_213_160)).toBe('1,213,160');
});
