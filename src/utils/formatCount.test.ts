import { cultureDateFormats } from './cultureDateFormats';
import { formatCount } from './formatCount';

test.each([
  ['en-US', '213,160'],
  ['de-DE', '213.160'],
  ['en-IN', '2,13,160'],
  ['ar-SA', '213,160'],
  ['no culture', '213,160'],
])('a count as %s writes it', (culture, text) => {
  expect(formatCount(213_160, culture)).toBe(text);
});

test('every culture that can be chosen has a way to write counts', () => {
  for (const culture of Object.keys(cultureDateFormats)) {
    expect(formatCount(1_234_567, culture).replace(/\D/g, '')).toBe('1234567');
  }
});
