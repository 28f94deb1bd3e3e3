import {
  dictionary,
  figure,
  list,
  nullable,
  number,
  orElse,
  readAnswer,
  record,
  required,
  text,
} from './shape';

type Row = { id: string; name?: string; count: number; tags: string[]; note?: string | null };

const rows = list(
  record<Row>({
    id: required(text),
    name: text,
    count: orElse(number, 0),
    tags: list(text),
    note: nullable(text),
  }),
);
const bare = { id: 'a', count: 0, tags: [] };

test.each([
  ['nulls', [{ id: 'a', name: null, count: null, tags: null }], [bare]],
  ['members of another kind', [{ id: 'a', name: {}, count: 'many', tags: 'x' }], [bare]],
  [
    'an id as a number and a figure as a text',
    [{ id: 7, count: '2' }],
    [{ id: '7', count: 2, tags: [] }],
  ],
  [
    'odd entries',
    [null, { name: 'no id' }, { id: 'a', tags: ['x', null, 'y'] }, 7],
    [{ ...bare, tags: ['x', 'y'] }],
  ],
  [
    'nulls that are to stay',
    [{ id: 'a', note: null, other: null }],
    [{ ...bare, note: null, other: null }],
  ],
])('an answer with %s is made sound, and is itself left alone', (_name, answer, sound) => {
  const before = JSON.stringify(answer);
  expect(readAnswer(rows, answer)).toStrictEqual(sound);
  expect(JSON.stringify(answer)).toBe(before);
});

test.each([null, '', '<html>', {}])('the answer %p is no list, and fails the load', (answer) => {
  expect(() => readAnswer(rows, answer)).toThrow('Wrong data');
});

test('a page without its list fails to load, but null is an empty one', () => {
  const page = record<{ rows: string[] }>({ rows: required(list(text)) });
  expect(() => readAnswer(page, { message: 'Closed' })).toThrow('Wrong data');
  expect(readAnswer(page, { rows: null })).toEqual({ rows: [] });
});

test.each([
  [0, '0'],
  [-0.5, '-0.5'],
  ['-0.00', '0.00'],
  ['-0.00 USD/BBL', '0.00 USD/BBL'],
  ['-0.05', '-0.05'],
  ['-0', '0'],
  ['NA', 'NA'],
  [null, undefined],
])('the figure %p is read as %p', (given, read) => {
  expect(figure.read(given)).toBe(read);
});

test('valid values are not copied', () => {
  const answer = [bare];
  expect(readAnswer(rows, answer)).toBe(answer);
});

test('no name in a dictionary changes its prototype', () => {
  const sound = readAnswer(dictionary(list(text)), JSON.parse('{"__proto__":["x"],"a":null}'));
  expect(Object.keys(sound)).toEqual(['__proto__']);
  expect(Object.getPrototypeOf(sound)).toBe(Object.prototype);
});
