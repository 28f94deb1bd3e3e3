import { screen } from '@testing-library/react-native/pure';

import { fetchWatchlists, setWatchLists } from '@/features/watchlists/slice';
import { eventBus } from '@/hub/eventBus';

import { journey } from './harness/journey';

journey(
  'a price goes into a new watchlist and gets an alert, and a list is renamed and put in order',
  async (phone) => {
    const { press, type, see, until, fire, openLink } = phone;
    openLink('tavrin://priceprofile?symbol=GEG248');
    await see('Assessed Date');
    await press({ label: 'actions' }, -1);
    await press('Add to Watchlist');
    await press('Change');
    await press({ id: 'add-to-new-watchlist-button' });
    await type({ id: 'input-dialog-textfield' }, 'US gas');
    await press({ id: 'watchlist-save-create-new' });
    await see(/Added to US gas/);

    await press({ label: 'actions' }, -1);
    await press('Create Alert');
    await see(/Henry Hub GEG248/);

    let isReading = false;
    eventBus.subscribeActionDispatch(({ action }) => {
      if (fetchWatchlists.match(action)) isReading = true;
      if (setWatchLists.match(action)) isReading = false;
    });
    openLink('tavrin://watchlist');
    await see('Murban');
    await press({ id: 'dropdown' });
    await press({ id: 'watchlist-selection-item-Gas and power' });
    await press('Done');
    await see('TTF month-ahead');

    // The tab loads its lists when it opens, and their arrival would end a rename.
    await until(() => !isReading);
    await press({ label: 'edit' });
    // As a screen reader does it, with which nobody can drag.
    const getHandles = () => screen.getAllByLabelText(/-reorder-button-/);
    const [first, second] = getHandles().map(({ props }) => props.accessibilityLabel);
    await fire({ label: first }, 'accessibilityAction', {
      nativeEvent: { actionName: 'moveDown' },
    });
    await until(() => getHandles()[0]?.props.accessibilityLabel === second);

    await type({ id: 'watchlist-edit' }, 'freight');
    await see('This name is already taken.');
    await type({ id: 'watchlist-edit' }, 'Hubs');
    await press('Done');
    await see('Hubs');
  },
);
