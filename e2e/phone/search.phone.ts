import assert from 'node:assert/strict';

import { journey } from './harness/journey';

journey(
  'a price is found, swiped aside and opened, and the same text finds news',
  async (phone) => {
    const { press, see, seeNo, swipe, type, fire, until } = phone;
    const field = { id: 'search-input' };
    await press({ id: 'tab-button-search' });
    await see('You currently have no search results');
    await fire(field, 'focus');
    await type(field, 'brent');
    await press({ id: /^autocomplete-description/ });
    await see({ id: 'price-profile-summary' });

    await press({ id: /^back-button/ });
    await see('1 Result');
    // The tabs take what would not move the row: it has buttons on one side only.
    assert.equal(await swipe(/Brent/, 200), false);
    // An open row takes the drag that closes it. The end of the way back closes all rows, too.
    await until(async () => {
      if (!(await swipe(/Brent/, -200))) return false;
      // It needs a moment to know that it is open. A second pull to the left would open its menu.
      for (let turn = 0; turn < 50; turn += 1) if (await swipe(/Brent/, 200)) return true;
      return false;
    }, 'the row to open and to close');
    await until(async () => !(await swipe(/Brent/, 200)), 'the tabs to take the drag again');
    await swipe(/Brent/, -300);
    await see('Add to New Watchlist');
    await press({ label: 'close dialog' });
    await seeNo('Add to New Watchlist');

    await press({ id: /^search\/news$/i });
    await see({ id: /^search\/news-search-alert-button/i });

    await press({ id: /^Search-favorite-button.*icon/i });
    await type({ id: 'search-label-input' }, 'Mine');
    await press({ id: 'save-button' });
    await type(field, '');
    await see('Saved (3)');
  },
);
