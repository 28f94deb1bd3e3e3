import {
  getHtmlToPlainText,
  replaceHtmlTagsFromString,
  replaceImageTagSigns,
  replaceTagSigns,
} from './htmlText';
import { inputValidation } from './inputValidation';
import { toQueryPart } from './queryWords';
import { findWords } from './straightenQuotes';
import {
  capitalizeEachWord,
  convertToCamelCase,
  convertToPascal,
  convertToPascalAnalytics,
  keepAlphaNumaricString,
  splitString,
  validateLengthString,
} from './texts';
import { validateEmail } from './validateEmail';

test.each([
  ['', ''],
  ['  ', 'Please enter valid email address'],
  ['trader@example.com ', ''],
  ['write to trader@example.com', ''],
  ['trader@example', 'Please enter valid email address'],
])('e-mail %j: %j', (text, message) => expect(validateEmail(text)).toBe(message));

test.each([
  [capitalizeEachWord, 'hello (world) "oil"', 'Hello (World) "Oil"'],
  [convertToCamelCase, 'Key Sector', 'keySector'],
  [convertToCamelCase, 'published date 07', 'publishedDate7'],
  [convertToPascal, 'priceforecast_altview', 'Priceforecast Altview'],
  [convertToPascalAnalytics, 'DOE', 'DOE'],
  [convertToPascalAnalytics, 'price forecast', 'Price Forecast'],
  [(text: string) => keepAlphaNumaricString(text, '_'), 'Oil & Gas: Q1', 'Oil___Gas__Q1'],
  [getHtmlToPlainText, 'a<br/>b 1 < 2 c', 'a. b 1 < 2 c'],
  [getHtmlToPlainText, '<p><s>WTI at $76</s></p><p>Brent at $80</p>', 'Brent at $80'],
  [
    (html: string) => replaceTagSigns(replaceImageTagSigns(html, ' image '), ''),
    '<p>See<img src="a.png">this</p>',
    'See image this',
  ],
  [
    replaceHtmlTagsFromString,
    '<p>Bids <$80<br/> and <EUR75 as <i class="x">offers</i> hold >$85</p>',
    'Bids <$80 and <EUR75 as offers hold >$85',
  ],
  [
    replaceHtmlTagsFromString,
    '<h3>Bids <EUR 75<br /> and <EUR5</h3 ><!-- a --> <img/src="a"><p\nhidden>as offers >EUR 80</p>',
    'Bids <EUR 75 and <EUR5 as offers >EUR 80',
  ],
])('%p of %j', (convert, text, expected) => expect(convert(text)).toBe(expected));

test.each([
  ['crude', 'crude'],
  ['crude OR gas', '(crude OR gas)'],
  ['48" pipeline', '(48" pipeline")'],
  ['48"', '48""'],
  [' ', ' '],
])('the words %j limit a query as %j', (words, part) => expect(toQueryPart(words)).toBe(part));

test.each([
  ["Trader's Gulf", 'trader’s', 0],
  ['The trader’s “own”', `TRADER'S "own"`, 4],
  ['Traders', 'trader’s', -1],
])('%j has the words %j at %d', (text, words, start) => {
  expect(findWords(text, words)).toBe(start);
});

test.each([
  ['a short text', 'crude oil'],
  ['2,000 characters', 'x'.repeat(2000)],
  ['words', 'crude oil '.repeat(600).trim()],
  ['no blanks', 'x'.repeat(4500)],
  ['a blank before a long word', ` ${'x'.repeat(4500)}`],
])('speech takes %s in pieces and loses nothing', (_, text) => {
  const pieces = splitString(text);
  const letters = (parts: string[]) => parts.join('').replaceAll(' ', '');

  expect(pieces.every(({ length }) => length > 0 && length <= 2000)).toBe(true);
  expect(pieces).toHaveLength(Math.ceil(text.length / 2000));
  expect(letters(pieces)).toBe(letters([text]));
});

test('a summary ends with a whole word', () => {
  expect(validateLengthString('short', 10, ' ')).toBe('short');
  expect(validateLengthString('benchmark crude oil', 12, ' ')).toBe('benchmark crude...');
  expect(validateLengthString('benchmarkcrudeoil', 12, ' ')).toBe('benchmarkcrudeoil');
});

test.each([
  ['alert(1)', true],
  ['x;ALERT (y)', true],
  ['a\nalert()', true],
  ['myalert()', false],
  ['Brent (dated)', false],
])('script call in %j: %s', (text, expected) => {
  expect(inputValidation.checkInjection(text)).toBe(expected);
});
