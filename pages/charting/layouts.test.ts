import { createLayouts } from './layouts';
import type { LayoutStore, SavedLayout } from './layoutStore';

jest.mock('./page', () => ({ texts: {}, notify: jest.fn() }));

const payload = { symbol: 'PCA123', resolution: '1D', layout: {} };

function startSaving() {
  let answer = (_saved: { id: string; name: string }) => {};
  const store: LayoutStore = {
    list: jest.fn(),
    save: () => new Promise((resolve) => (answer = resolve)),
    getLast: jest.fn(),
    getById: async (id) => ({ id, name: 'Gas' }) as SavedLayout,
    rename: jest.fn(),
    remove: jest.fn(),
  };
  const layouts = createLayouts(
    store,
    { getPayload: () => payload, getAdditions: () => [], nameSymbol: () => '', show: () => true },
    { shown: { id: 'old', name: 'Old' } },
  );
  const saving = layouts.save('New');
  const finish = () => {
    answer({ id: 'new', name: 'New' });
    return saving;
  };
  return { layouts, finish };
}

test('a chart that is changed while it is saved under a new name goes on under that name', async () => {
  const { layouts, finish } = startSaving();
  layouts.cancelOpening();
  await finish();
  expect(layouts.getShown().name).toBe('New');
});

test('a layout that is opened during a save stays the shown one', async () => {
  const { layouts, finish } = startSaving();
  await layouts.openById('gas');
  await finish();
  expect(layouts.getShown().name).toBe('Gas');
});
