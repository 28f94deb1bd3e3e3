import { LoadType } from '@/constants/contentEnums';

import { type AskPage, createLiveList, type FlowState } from './createLiveList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Each letter is an item, each text a page. */
const pages =
  (...texts: string[]): AskPage<string> =>
  async (page) => ({
    Items: (texts[page - 1] ?? '').split(''),
    Page: page,
    TotalPages: texts.length,
  });

async function start(ask = pages('cba'), flowState: FlowState = 'play') {
  const list = createLiveList((item: string) => item, flowState);
  await list.load('oil', ask);
  const hear = (items: string) => {
    items.split('').forEach(list.putRealtimeHeard);
    jest.advanceTimersByTime(200);
  };
  /** Delivers the items one after another, without a pause. */
  const hearStream = (items: string) => {
    for (const item of items) {
      list.putRealtimeHeard(item);
      jest.advanceTimersByTime(100);
    }
  };
  return { list, hear, hearStream, read: () => list.getState().data.join('') };
}

test.each([
  ['ten in half a second enter together', 10, 50, 1],
  ['fifty a second enter once a second', 150, 20, 3],
])('of live items %s', async (_, count, distance, changes) => {
  const { list } = await start();
  const listener = jest.fn();
  list.subscribe(listener);
  for (let number = 0; number < count; number += 1) {
    list.putRealtimeHeard(String(number));
    jest.advanceTimersByTime(distance);
  }
  jest.advanceTimersByTime(200);

  expect(listener).toHaveBeenCalledTimes(changes);
  expect(list.getState().data).toHaveLength(count + 3);
  expect(list.getState().data[0]).toBe(String(count - 1));
});

test('what comes live stays if so much was missed that the list starts again', async () => {
  const { list, hear, read } = await start();
  const missed = list.catchUp('oil', pages(...'lkjihgfed'), () => false);
  hear('m');
  await missed;
  expect(read()).toBe('mlkjih');
});

test('a return leaves the first load on its way, and adds what was missed since', async () => {
  const list = createLiveList((item: string) => item, 'play');
  let answer = (_page: Awaited<ReturnType<AskPage<string>>>) => {};
  const ask = jest.fn(pages('dcb')).mockReturnValueOnce(new Promise((done) => (answer = done)));
  const ends = [list.load('oil', ask), list.catchUp('oil', ask, () => false)];
  expect(ask).toHaveBeenCalledTimes(1);
  answer(await pages('cb')(1));
  await Promise.all(ends);
  expect(list.getState().data.join('')).toBe('dcb');
});

test('what has waited enters once, although a reload has brought some of it', async () => {
  const { list, hear, read } = await start(pages('cba'), 'pause');
  hear('dede');
  expect([read(), list.getState().pauseData]).toEqual(['cba', ['e', 'd']]);

  await list.load('oil', pages('edcba'));
  list.putRealtimeHeard('f');
  list.toggleFlowState('play');
  expect([read(), list.getState().pauseData]).toEqual(['fedcba', []]);
});

test('a pause holds back the burst that is under way', async () => {
  const { list, hear, read } = await start();
  list.putRealtimeHeard('d');
  list.toggleFlowState('pause');
  hear('');
  expect([read(), list.getState().pauseData]).toEqual(['cba', ['d']]);
});

test('an item that overtakes a reload stays', async () => {
  const { list, hear, read } = await start();
  const reload = list.load('oil', pages('dcb'));
  hear('de');
  await reload;
  expect(read()).toBe('edcb');
});

test('another search keeps nothing of the last, not even its late answer', async () => {
  const { list, hear, read } = await start(pages('cba'), 'pause');
  hear('de');
  const late = list.load('oil', (page) => Promise.resolve(page).then(pages('edcba')));
  await Promise.all([list.load('gas', pages('yx')), late]);
  list.toggleFlowState('play');
  expect(read()).toBe('yx');
});

test.each<[string, AskPage<string>, string, number]>([
  ['repeats an item', pages('', 'azy'), 'cbazy', -1],
  ['is empty', pages('', '', 'x'), 'cba', -1],
  ['is refused', () => Promise.reject(new Error('500')), 'cba', 2],
])('a further page that %s is asked for once', async (_, second, items, nextPage) => {
  const ask = jest.fn((page: number) => (page === 1 ? pages('cba', '') : second)(page));
  const { list, read } = await start(ask);
  await Promise.all([list.loadNextPage(), list.loadNextPage()]);

  expect(ask.mock.calls).toEqual([[1], [2]]);
  expect(read()).toBe(items);
  expect(list.getState()).toMatchObject({ nextPage, loadType: LoadType.Idle });
});

test('what offline mode refuses is a failure, and no list without items', async () => {
  const refusal = Object.assign(new Error('Offline'), { name: 'OFFLINE_MODE_ERROR' });
  const { list, read } = await start();
  await list.load('oil', () => Promise.reject(refusal));
  expect(read()).toBe('cba');
  expect(list.getState()).toMatchObject({ error: refusal, loadType: LoadType.Idle });
});

test('only what enters above a reader is counted', async () => {
  const { list, hear } = await start();
  hear('d');
  list.noteMove(true);
  hear('defg');
  expect(list.getState().newCount).toBe(3);
  list.noteMove(false);
  expect(list.getState().newCount).toBe(0);
});

test('in a market that is never quiet a reader further down is told of new items, and given them at the top', async () => {
  const { list, hearStream, read } = await start();
  list.noteMove(true);
  const drawn = list.getState().data;
  hearStream('defghijklmnopqrstuvw');
  expect(list.getState().data).toBe(drawn);
  expect(list.getState().newCount).toBeGreaterThanOrEqual(10);

  list.showNewest();
  expect(read()).toBe('wvutsrqponmlkjihgfedcba');
  expect(list.getState().newCount).toBe(0);
});

test('what has waited for a reader further down enters in a quiet moment, counted once', async () => {
  const { list, hearStream, read } = await start();
  list.noteMove(true);
  hearStream('defghijklmnop');
  jest.advanceTimersByTime(200);
  expect(read()).toBe('ponmlkjihgfedcba');
  expect(list.getState().newCount).toBe(13);
});

test.each([
  ['at the top', false, 0],
  ['further down, who is told of it', true, 20],
])('nothing enters a list under the finger of a reader %s', async (_, isAway, told) => {
  const { list, read } = await start();
  for (const item of 'defghijklmnopqrstuvw') {
    list.noteMove(isAway);
    list.putRealtimeHeard(item);
    jest.advanceTimersByTime(100);
  }
  list.noteMove(isAway);
  jest.advanceTimersByTime(140);
  expect(read()).toBe('cba');

  list.noteMove(isAway);
  jest.advanceTimersByTime(149);
  expect([read(), list.getState().newCount]).toEqual(['cba', told]);
  jest.advanceTimersByTime(1);
  expect([read(), list.getState().newCount]).toEqual(['wvutsrqponmlkjihgfedcba', told]);
});

test('what has become too old goes as new items enter, but not from under a reader further down', async () => {
  const { list, hear, read } = await start();
  const old = new Set<string>();
  await list.load('oil', pages('cba', 'z'), (item) => old.has(item));
  old.add('a');
  hear('d');
  expect([read(), list.getState().nextPage]).toEqual(['dcb', -1]);

  list.noteMove(true);
  old.add('b');
  hear('e');
  expect(read()).toBe('edcb');
  list.noteMove(false);
  jest.advanceTimersByTime(150);
  hear('f');
  expect(read()).toBe('fedc');
});

test('who has scrolled back to the top is given what has waited once the list stands still', async () => {
  const { list, hearStream, read } = await start();
  list.noteMove(true);
  hearStream('defghijklmnopqrstuvw');
  list.noteMove(false);
  expect([read(), list.getState().newCount]).toEqual(['cba', 0]);
  jest.advanceTimersByTime(150);
  expect([read(), list.getState().newCount]).toEqual(['wvutsrqponmlkjihgfedcba', 0]);
});

test.each([
  { flow: 'play', shown: 'fedcb', heldBack: '' },
  { flow: 'pause', shown: 'cb', heldBack: 'fed' },
] as const)(
  'missed items join all pages during $flow, and what is too old by now leaves them',
  async ({ flow, shown, heldBack }) => {
    const { list, hear, read } = await start(pages('cb', 'a'), flow);
    await list.loadNextPage();
    hear('f');
    await list.catchUp('oil', pages('fed', 'cb', 'a'), (item) => item === 'a');
    expect(read()).toBe(shown);
    expect(list.getState().pauseData.join('')).toBe(heldBack);
  },
);
