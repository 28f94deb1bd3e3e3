import { parseInSlices } from './parseInSlices';

const makeRows = (more: object) =>
  Array.from({ length: 3000 }, (_, place) => ({ key: `${place}`.padEnd(400, '.'), ...more }));
const plain = makeRows({});
const nested = makeRows({ parts: [{ one: 1 }, { two: 2 }] });
const deep = makeRows({ parts: Array.from({ length: 60 }, () => ({})) });

const readResults = (answer: unknown): unknown[] => Reflect.get(Object(answer), 'results');

test.each([
  ['plain rows', JSON.stringify({ results: plain }), 3],
  ['indented rows', JSON.stringify({ count: 1, results: plain }, null, 2), 3],
  ['rows with lists of their own', JSON.stringify({ results: nested }), 3],
  ['texts that look like gaps', JSON.stringify({ results: makeRows({ name: '"},{' }) }), 3],
  ['a long list behind the rows', JSON.stringify({ results: plain, facets: plain }), 3],
  ['rows too nested to be cut', JSON.stringify({ results: deep }), 1],
  ['other results before', JSON.stringify({ echo: { results: nested }, results: plain }), 1],
])('%s come out as from one parse', async (_name, json, leastSlices) => {
  const read = jest.fn(readResults);
  expect(JSON.stringify(await parseInSlices(json, read))).toBe(
    JSON.stringify(JSON.parse(json).results),
  );
  expect(read.mock.calls.length).toBeGreaterThanOrEqual(leastSlices);
});

test('an answer that breaks off is no shorter list', async () => {
  const json = JSON.stringify({ results: plain }).slice(0, -1000);
  await expect(parseInSlices(json, readResults)).rejects.toThrow(/JSON/);
});
