import { fireEvent, render, screen } from '@testing-library/react-native';

import { TabularText } from './TabularText';

test.each(['touchEnd', 'touchCancel'])('figures let go of the page with %s', (end) => {
  const onTouchTable = jest.fn();
  render(<TabularText contentRendered={() => {}} html="M+1  77.61" onTouchTable={onTouchTable} />);
  const figures = screen.getByTestId('tabular-body');
  fireEvent(figures, 'touchStart');
  expect(onTouchTable).toHaveBeenLastCalledWith(true);
  fireEvent(figures, end);
  expect(onTouchTable).toHaveBeenLastCalledWith(false);
});
