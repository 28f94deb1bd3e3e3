import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { forceNetworkCheck } from '@/platform/network/reachability';
import { dropCopies } from '@/store/dropCopies';
import { renderComponent } from '@/testing/renderComponent';

import { Fault } from './Fault';

jest.mock('@/platform/network/reachability');

test.each([
  ['drops the stored copies, which load anew', true],
  ['keeps them without a connection, to be read offline', false],
])('a retry %s', async (_name, isConnected) => {
  jest.mocked(forceNetworkCheck).mockResolvedValue(isConnected);
  const retry = jest.fn();
  const { actions } = renderComponent(<Fault onRetry={retry} />);
  fireEvent.press(screen.getByText('Retry'));
  await waitFor(() => expect(retry).toHaveBeenCalled());
  expect(actions.some(dropCopies.match)).toBe(isConnected);
});
