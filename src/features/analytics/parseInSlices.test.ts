import { parseInSlices } from './parseInSlices';

const makeRows = (more: object) =>
  Array.from({ length: 3000 }, (_, place) => ({ key: `${place}`.padEnd(400, '.'), ...more }));
const plain = makeRows({});
const nested = makeRows({ parts: [{ one: 1 }, { two: 2 }] });
const deep = makeRows({ parts: Array.from({ length: 60 }, () => ({})) });

const readResults = (answer: unknown): unknown[] => Reflect.get(Object(answer), 'results');

test.each([
  ['plain rows', JSON.stringify({ results: plain }), true],
  ['indented rows', JSON.stringify({ count: 1, results: plain }, null, 2), true],
  ['rows with lists of their own', JSON.stringify({ results: nested }), true],
  ['texts that look like gaps', JSON.stringify({ results: makeRows({ name: '"},{' }) }), true],
  ['a long list behind the rows', JSON.stringify({ results: plain, facets: plain }), true],
  ['rows too nested to be cut', JSON.stringify({ results: deep }), false],
  ['other results before', JSON.stringify({ echo: { results: nested }, results: plain }), false],
])('%s come out as from one parse', async (_name, json, mustBeCut) => {
  const read = jest.fn(readResults);
  expect(JSON.stringify(await parseInSlices(json, read))).toBe(
    JSON.stringify(JSON.parse(json).results),
  );
  if (mustBeCut) expect(read.mock.calls.length).toBeGreaterThan(2);
});

test('an answer that breaks off is no shorter list', async () => {
  const json = JSON.stringify({ results: plain }).slice(0, -1000);
  await expect(parseInSlices(json, readResults)).rejects.toThrow();
});
