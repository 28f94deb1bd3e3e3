import 'fake-indexeddb/auto';

import { keyValueStore } from '@/platform/storage/keyValueStore';
import { claimStorage } from '@/platform/storage/storageClaim';

import { createPersistStorage } from './persistStorage';

async function openTab() {
  const storage = createPersistStorage();
  await storage.getItem('root');
  return (slices: Record<string, unknown>) => storage.setItem('root', slices);
}

const restore = () => createPersistStorage().getItem('root');

beforeEach(async () => {
  localStorage.clear();
  await keyValueStore.setItems({ root: undefined }, 'root/');
});
afterEach(() => jest.restoreAllMocks());

test('an article is written alone, and goes alone', async () => {
  const write = await openTab();
  const [first, second, third] = [{ data: 1 }, { data: 2 }, { data: 3 }];
  await write({ newsDetails: { first, 'sec/ond': second } });
  const setItems = jest.spyOn(keyValueStore, 'setItems');

  const newsDetails = { 'sec/ond': second, third };
  await write({ newsDetails });

  expect(setItems.mock.calls.map(([items]) => items)).toStrictEqual([
    { 'root/newsDetails/first': undefined, 'root/newsDetails/third': third },
  ]);
  expect(await restore()).toEqual({ newsDetails });
});

test('what was only built anew is not written again', async () => {
  const write = await openTab();
  const build = (term: string) => ({ search: { recentSearchTerms: [term] } });
  await write(build('lng'));
  const setItems = jest.spyOn(keyValueStore, 'setItems');
  await write(build('lng'));
  expect(setItems).not.toHaveBeenCalled();
  await write(build('gas'));
  expect(await restore()).toEqual(build('gas'));
});

test('what a failed write has missed goes with the next', async () => {
  const write = await openTab();
  await write({ bookmarks: 'old', settings: 'old' });
  jest.spyOn(keyValueStore, 'setItems').mockRejectedValueOnce(new Error('The disk is full'));

  await expect(write({ bookmarks: 'new', settings: 'old' })).rejects.toThrow('full');
  await write({ bookmarks: 'new', settings: 'new' });

  expect(await restore()).toEqual({ bookmarks: 'new', settings: 'new' });
});

test('of several tabs the storage holds the last user who has signed in, and all of that one', async () => {
  const [tabOfA, tabOfB, idleTab] = [await openTab(), await openTab(), await openTab()];
  const ofA = { dataOwner: 'A', bookmarks: 'of A', newsDetails: { a: {} } };
  const ofB = { dataOwner: 'B', bookmarks: 'of B', newsDetails: { b: {} } };

  claimStorage('A');
  await tabOfA(ofA);
  claimStorage('B');
  await tabOfB(ofB);
  await tabOfA({ ...ofA, bookmarks: 'more of A' });
  await idleTab({ dataOwner: null, bookmarks: 'none' });
  expect(await restore()).toEqual(ofB);

  claimStorage('A');
  await tabOfA(ofA);
  expect(await restore()).toEqual(ofA);
});
