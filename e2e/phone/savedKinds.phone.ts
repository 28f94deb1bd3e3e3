import { screen } from '@testing-library/react-native/pure';

import { DraggableList } from '@/components/lists/DraggableList';

import { journey } from './harness/journey';

journey('saved reports are reordered and a saved search is removed', async (phone) => {
  const { press, see, until, getRequests } = phone;
  await press({ id: 'tab-button-menu' });
  await press('Saved Items');
  await press({ id: 'bookmarks/reports' });
  await see({ id: 'report-name' });
  await press({ id: /^bookmark-edit-button/ });
  await see({ id: /^delete-button/ });
  const { data, onDragEnd } = screen.UNSAFE_getAllByType(DraggableList).at(-1)?.props ?? {};
  onDragEnd({ data: data.toReversed() });
  await press({ id: /^bookmark-edit-button/ });
  await until(async () => {
    const saved = JSON.stringify((await getRequests(/reportsBookmarks\//)).at(-1) ?? '');
    return /packageShortCode":"(.*?)"/.exec(saved)?.[1] === data.at(-1).item.packageShortCode;
  });

  await press({ id: 'bookmark/searches' });
  await see('Cargo talk');
  await press({ label: 'actions' }, -1);
  await press('Remove');
  await until(async () => (await getRequests(/searchBookmarks\//)).length === 1);
});
