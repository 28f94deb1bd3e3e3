import { offlineError } from './callEnd';
import { makeOnce } from './makeOnce';

const lost = new Error('Network Error');

/**
 * A service that stores new things but loses its first answers, before or after it has stored them.
 */
function createShelf(faults: ('before' | 'after')[]) {
  const things: string[] = [];
  return {
    things,
    find: async () => things[0],
    async make() {
      const fault = faults.shift();
      if (fault !== 'before') things.push('mine');
      if (fault) throw lost;
      return 'mine';
    },
  };
}

test.each([
  ['at once', [], false],
  ['although nothing arrived', ['before', 'before'] as const, false],
  ['although the answer was lost', ['after'] as const, false],
  ['although both happened', ['before', 'after'] as const, false],
  ['on a second day', ['after'] as const, true],
])('one thing is made %s', async (_name, faults, mayExist) => {
  const shelf = createShelf([...faults]);
  if (mayExist) await shelf.make().catch(() => {});
  await expect(makeOnce({ ...shelf, mayExist })).resolves.toBe('mine');
  expect(shelf.things).toEqual(['mine']);
});

test('a refusal is final, and an unknown end stays unknown', async () => {
  const make = jest.fn().mockRejectedValue(offlineError);
  await expect(makeOnce({ find: async () => null, make })).rejects.toBe(offlineError);
  expect(make).toHaveBeenCalledTimes(1);

  const find = jest.fn().mockRejectedValue(new Error('Request failed with status code 500'));
  make.mockRejectedValue(lost);
  await expect(makeOnce({ find, make })).rejects.toBe(lost);
});

test('a slow service is not asked a second time', async () => {
  const timeout = new Error('timeout of 60000ms exceeded');
  const make = jest.fn().mockRejectedValue(timeout);
  await expect(makeOnce({ find: async () => null, make })).rejects.toBe(timeout);
  expect(make).toHaveBeenCalledTimes(1);
  await expect(makeOnce({ find: async () => 'mine', make })).resolves.toBe('mine');
});
