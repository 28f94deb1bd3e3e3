import type { MMKV } from 'react-native-mmkv';

const mockStorage: MMKV = jest
  .requireActual('react-native-mmkv/lib/createMMKV/createMockMMKV')
  .createMockMMKV();
const mockCreate = jest.fn(() => mockStorage);

jest.mock('react-native-mmkv', () => ({ createMMKV: mockCreate }));
jest.mock('../files/files', () => ({ documentsFolder: '/apps/1F/Documents' }));

function startApp() {
  jest.resetModules();
  return jest.requireActual<typeof import('./keyValueStore')>('./keyValueStore').keyValueStore;
}

test('on iOS the store stands where the Files app does not look', () => {
  startApp();
  expect(mockCreate).toHaveBeenCalledWith(
    expect.objectContaining({ path: '/apps/1F/Library/Application Support/store' }),
  );
});

test('a write that the end of the app cuts short is finished at the next start', async () => {
  const store = startApp();
  await store.setItems({ 'root/gone': 1, other: 2 });
  const items = { 'root/a\tb': { text: 'one\ttwo\nthree' }, 'root/last': [null] };

  jest.spyOn(mockStorage, 'remove').mockImplementationOnce(() => {
    throw new Error('The app has ended');
  });
  await expect(store.setItems(items, 'root/')).rejects.toThrow('ended');

  expect(Object.fromEntries(await startApp().getItems(''))).toEqual({ ...items, other: 2 });
});
