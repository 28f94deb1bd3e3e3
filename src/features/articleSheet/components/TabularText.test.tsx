import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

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

test('figures in columns keep their blanks and lines, and a corrected one is struck out', () => {
  const html = 'Brent   80.1\r\nWTI &amp; co  <s>9</s> 8\n<img id="a"><br><h3>Gas</h3><p>  End</p>';
  render(<TabularText contentRendered={() => {}} html={html} onTouchTable={() => {}} />);
  screen.getByText('Brent   80.1\nWTI & co  9 8\n%image%', { normalizer: String });
  expect(screen.getByText('9')).toHaveStyle({ textDecorationLine: 'line-through' });
  screen.getByText('Gas');
  screen.getByText('  End', { normalizer: String });
});

test.each(['b', 'strong'])('a heading in <%s> stands over its figures', (tag) => {
  const html = `<${tag}>Term   Value</${tag}>\nM+1    77.61`;
  render(<TabularText contentRendered={() => {}} html={html} onTouchTable={() => {}} />);
  const { fontFamily } = StyleSheet.flatten(screen.getByText(/M\+1/).props.style);
  const heading = screen.getByText('Term   Value', { normalizer: String });
  expect(heading).toHaveStyle({ fontFamily, fontWeight: 'bold' });
});
