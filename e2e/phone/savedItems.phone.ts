import { screen } from '@testing-library/react-native/pure';

import { DraggableList } from '@/components/lists/DraggableList';

import { journey } from './harness/journey';

journey('an article is saved in a new list, and saved articles are reordered', async (phone) => {
  const { press, type, see, until, getRequests } = phone;
  await press({ label: 'bookmark' });
  await press('Change');
  await press({ id: 'add-to-new-bookmarks-button' });
  await type({ id: 'input-dialog-textfield' }, 'Morning call');
  await press({ id: 'bookmarks-save-create-new' });
  await see(/Added to Morning call/);

  await press({ id: 'tab-button-menu' });
  await press('Saved Items');
  await press({ id: 'dropDownPicker' });
  await press('Crude desk', -1);
  await press({ id: /^edit-button/ });
  await see({ id: 'done' });
  const { data, onDragEnd } = screen.UNSAFE_getByType(DraggableList).props;
  const [first, second, ...others] = data;
  onDragEnd({ data: [second, first, ...others] });
  await press({ id: 'done' });
  await until(async () => {
    const saved = JSON.stringify((await getRequests(/bookmarks/)).at(-1));
    return new RegExp(`Crude desk.*?(${first.id}|${second.id})`).exec(saved)?.[1] === second.id;
  });
});
