import assert from 'node:assert/strict';

import { journey } from './harness/journey';

journey(
  'a price is found, swiped aside and opened, and the same text finds news',
  async (phone) => {
    const { press, see, seeNo, swipe, type, fire } = phone;
    const field = { id: 'search-input' };
    await press({ id: 'tab-button-search' });
    await fire(field, 'focus');
    await type(field, 'brent');
    await press({ id: /^autocomplete-description/ });
    await see({ id: 'price-profile-summary' });

    await press({ id: /^back-button/ });
    await see('1 Result');
    const ways = [];
    for (const way of [200, -200, 200, 200]) ways.push(await swipe(/Brent/, way));
    // The tabs take what would not move the row: it has buttons on one side only.
    assert.deepEqual(ways, [false, true, true, false]);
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
