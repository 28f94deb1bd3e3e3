import { parseInSlices } from './parseInSlices';

const makeRows = (more: object) =>
  Array.from({ length: 3000 }, (_, place) => ({ key: `${place}`.padEnd(400, '.'), ...more }));
const plain = makeRows({});
const nested = makeRows({ parts: [{ one: 1 }, { two: 2 }] });
const deep = makeRows({ parts: Array.from({ length: 60 }, () => ({})) });

const readAnswer = (answer: unknown) => ({
  results: [] as unknown[],
  ...Object(answer),
});

/** As a browser delivers a long text. */
function inPieces(json: string) {
  let rest = json;
  return async () => {
    const piece = rest.slice(0, 300_000);
    rest = rest.slice(piece.length);
    return piece;
  };
}

test.each([
  ['plain rows', JSON.stringify({ results: plain }), 3],
  ['indented rows', JSON.stringify({ count: 1, results: plain }, null, 2), 3],
  ['rows with lists of their own', JSON.stringify({ results: nested }), 3],
  ['texts that look like gaps', JSON.stringify({ results: makeRows({ name: '"},{' }) }), 3],
  ['a long list behind the rows', JSON.stringify({ results: plain, facets: plain }), 3],
  ['rows too nested to be cut', JSON.stringify({ results: deep }), 1],
  ['other results before', JSON.stringify({ echo: { results: nested }, results: plain }), 1],
])('%s come out as from one parse', async (_name, json, leastSlices) => {
  const read = jest.fn(readAnswer);
  const whole = readAnswer(JSON.parse(json));
  expect(JSON.stringify(await parseInSlices(inPieces(json), read))).toBe(JSON.stringify(whole));
  expect(read.mock.calls.length).toBeGreaterThanOrEqual(leastSlices);
});

test('an answer that breaks off is an error, not a shorter list', async () => {
  const json = JSON.stringify({ results: plain }).slice(0, -1000);
  await expect(parseInSlices(inPieces(json), readAnswer)).rejects.toThrow(/JSON/);
});
