import { render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';

import { SnapPager } from './SnapPager';

const pager = (index: number, pageLength: number) => (
  <SnapPager
    bounces
    count={9}
    initialIndex={index}
    inset={0}
    isEnabled
    onMove={() => {}}
    pageLength={pageLength}
    pages={[]}
  />
);
const getOffset = () => screen.UNSAFE_getByType(ScrollView).props.contentOffset.x;

test('the pages are placed at the start and when the phone is turned, not during a swipe', () => {
  render(pager(2, 400));
  screen.rerender(pager(3, 400));
  expect(getOffset()).toBe(800);
  screen.rerender(pager(3, 900));
  expect(getOffset()).toBe(2700);
});
