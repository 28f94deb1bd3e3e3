import assert from 'node:assert/strict';

import { act, screen } from '@testing-library/react-native/pure';
import Swipeable, { SwipeDirection } from 'react-native-gesture-handler/ReanimatedSwipeable';

import { journey } from './harness/journey';

const getRow = () => screen.UNSAFE_getAllByType(Swipeable)[0]?.props ?? {};

/**
 * The directions in which a price row starts to move before the tabs around it do, which wait for
 * 10 points.
 */
function getOwnWays() {
  const { dragOffsetFromRightEdge: left, dragOffsetFromLeftEdge: right } = getRow();
  return { left: left < 10, right: right < 10 };
}

journey('a price is found and opened, and the same text finds news', async (phone) => {
  const { press, see, type, fire } = phone;
  const field = { id: 'search-input' };
  await press({ id: 'tab-button-search' });
  await fire(field, 'focus');
  await type(field, 'brent');
  await press({ id: /^autocomplete-description/ });
  await see({ id: 'price-profile-summary' });

  await press({ id: /^back-button/ });
  await see('1 Result');
  assert.deepEqual(getOwnWays(), { left: true, right: false });
  act(() => getRow().onSwipeableWillOpen(SwipeDirection.LEFT));
  assert.deepEqual(getOwnWays(), { left: true, right: true });
  act(() => getRow().onSwipeableWillClose());

  await press({ id: /^search\/news$/i });
  await see({ id: /^search\/news-search-alert-button/i });

  await press({ id: /^Search-favorite-button.*icon/i });
  await type({ id: 'search-label-input' }, 'Mine');
  await press({ id: 'save-button' });
  await type(field, '');
  await see('Saved (3)');
});
