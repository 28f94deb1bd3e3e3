import { fireEvent, screen } from '@testing-library/react-native';

import { renderComponent } from '@/testing/renderComponent';

import { UpdateInfoTag } from './UpdateInfoTag';

const reason = 'abcdefghijklmnopqrstuvwxyz';

test('a long reason unfolds, and one that fits has nothing to unfold', () => {
  const { rerender } = renderComponent(<UpdateInfoTag updateText={reason} updateType="update" />);
  screen.getByText(`${reason.slice(0, 25)}...`);
  fireEvent.press(screen.getByText('More'));
  screen.getByText(reason);
  fireEvent.press(screen.getByText('Show less'));
  screen.getByText('More');

  rerender(<UpdateInfoTag updateText={reason.slice(1)} updateType="update" />);
  screen.getByText(reason.slice(1));
  expect(screen.queryByText('More')).toBeNull();
});
