import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { NavigationService } from '@/hub/NavigationService';
import { renderComponent } from '@/testing/renderComponent';

import { AddToSheet, type AddToSheetProps } from './AddToSheet';

const toEntry = (name: string) => ({ Key: name, Name: name });
const [oil, gas, power] = [toEntry('Oil'), toEntry('Gas'), toEntry('Power')] as const;

const show = jest.fn();
beforeEach(() => {
  jest.clearAllMocks();
  NavigationService.initNotificationRef({ show, hide: () => {} });
});

const defaults: AddToSheetProps = {
  lists: [oil, gas, power],
  listsThatIncludeItem: [],
  onAddToLists: () => {},
  onAddToNewPress: () => {},
  onDismiss: () => {},
  sheetType: 'bookmarks',
  visible: true,
};

/** Opens the sheet, presses some rows and closes it. */
async function choose(inputs: Partial<AddToSheetProps>, ...names: string[]) {
  const calls = { onAddToLists: jest.fn(), onCloseNotification: jest.fn(), onDismiss: jest.fn() };
  renderComponent(<AddToSheet {...defaults} {...calls} {...inputs} />);
  await screen.findByTestId('add-to-new-bookmarks-button');
  for (const name of names)
    fireEvent.press(screen.getByText(name, { includeHiddenElements: true }));
  const [closeButton] = screen.getAllByTestId('close-button-icon');
  if (closeButton) fireEvent.press(closeButton);
  await waitFor(() => expect(calls.onDismiss).toHaveBeenCalled());
  return {
    chosen: calls.onAddToLists.mock.calls[0]?.[0],
    added: calls.onCloseNotification.mock.calls[0]?.[0].map(({ Name }: { Name: string }) => Name),
  };
}

test.each<
  [string, Partial<AddToSheetProps>, string[], Partial<Awaited<ReturnType<typeof choose>>>]
>([
  ['a further list of the item', { listsThatIncludeItem: [gas, oil], lastList: oil }, ['Power'], { chosen: ['Gas', 'Oil', 'Power'], added: ['Power'] }], // prettier-ignore
  ['the list used last', { lastList: power }, [], { chosen: ['Power'], added: ['Power'] }],
  ['all lists when none was used', {}, [], { chosen: ['Oil', 'Gas', 'Power'], added: ['Oil', 'Gas', 'Power'] }], // prettier-ignore
  ['nothing for a saved item that keeps its lists', { listsThatIncludeItem: [gas, oil], lastList: power }, [], {}], // prettier-ignore
  ['one list in place of another', { listsThatIncludeItem: [oil] }, ['Gas', 'Oil'], { chosen: ['Gas'], added: ['Gas'] }], // prettier-ignore
])('closing the sheet confirms %s', async (_what, inputs, presses, outcome) => {
  expect(await choose(inputs, ...presses)).toEqual(outcome);
  expect(show).not.toHaveBeenCalled();
});

test.each<[string, string[], string[][]]>([
  ['the lists that were ticked', ['Gas'], [['Oil', 'Gas']]],
  ['nothing that was only proposed', [], []],
])('the dialog for a new list first saves %s', async (_what, presses, saved) => {
  const onAddToLists = jest.fn();
  const onAddToNewPress = jest.fn();
  const inputs = { lastList: oil, onAddToLists, onAddToNewPress };
  renderComponent(<AddToSheet {...defaults} {...inputs} />);
  const newList = await screen.findByTestId('add-to-new-bookmarks-button');
  for (const name of presses)
    fireEvent.press(screen.getByText(name, { includeHiddenElements: true }));
  fireEvent.press(newList);
  expect(onAddToNewPress).toHaveBeenCalled();
  expect(onAddToLists.mock.calls.flat()).toEqual(saved);
});

test('an item stays in one list at least', async () => {
  expect(await choose({ listsThatIncludeItem: [oil] }, 'Oil')).toEqual({});
  expect(show).toHaveBeenCalledWith({
    message: 'At least one Saved Items List should be selected',
  });
});
