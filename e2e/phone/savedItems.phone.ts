import { screen } from '@testing-library/react-native/pure';

import { journey } from './harness/journey';

const getRows = () =>
  screen.getAllByTestId('article-name').map(({ props }): string => props.accessibilityLabel);

journey('an article is saved in a new list, and a saved one is dragged down', async (phone) => {
  const { press, type, see, until, dragAtEdge, getRequests } = phone;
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
  const [first] = getRows();
  await dragAtEdge({ label: /reorder/ }, 200);
  await until(() => getRows()[0] !== first);
  const order = getRows();
  await press({ id: 'done' });
  await until(async () => {
    const saved = JSON.stringify((await getRequests(/bookmarks/)).at(-1));
    const places = order.map((name) => saved.indexOf(JSON.stringify(name)));
    return places.every((place, index) => place > (places[index - 1] ?? 0));
  });
});
