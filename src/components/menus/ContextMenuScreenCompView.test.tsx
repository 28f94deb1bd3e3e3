import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { getButtonLabels } from '@/testing/getButtonLabels';
import { renderComponent } from '@/testing/renderComponent';

import { ContextMenuScreenCompView } from './ContextMenuScreenCompView';

let events: string[];
const note = (event: string) => () => void events.push(event);
beforeEach(() => {
  events = [];
});

test('rows can be hidden, disabled and pressed', () => {
  const linkItems = [
    { title: 'Title', translate: 'contextMenuOptions.reports.share' as const },
    { title: 'Off', disabled: true, callback: note('off') },
    { title: 'On', selected: true, callback: note('on') },
  ];
  const { rerender } = renderComponent(<ContextMenuScreenCompView linkItems={linkItems} />);
  expect(getButtonLabels()).toEqual(['Title', 'Off', 'On']);
  fireEvent.press(screen.getByText('Off'));
  fireEvent.press(screen.getByText('On'));
  expect(events).toEqual(['on']);
  expect(screen.getByRole('button', { name: 'On', selected: true })).toBeTruthy();

  rerender(<ContextMenuScreenCompView hideDisable linkItems={linkItems} />);
  expect(getButtonLabels()).toEqual(['Title', 'On']);
});

test('draws the right end of its header only with the left one', () => {
  const renderRight = () => <Text>right</Text>;
  const { rerender } = renderComponent(<ContextMenuScreenCompView renderRight={renderRight} />);
  expect(screen.queryByText('right')).toBeNull();
  rerender(<ContextMenuScreenCompView renderLeft={() => null} renderRight={renderRight} />);
  expect(screen.getByText('right')).toBeTruthy();
});
