import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';

import { journey } from './harness/journey';

journey('an outage leads to its alert, and the prices of an alert can be picked', async (phone) => {
  const { press, fire, type, see, openLink } = phone;
  openLink('tavrin://alertfeed');
  await see(/^(Today|Yesterday)$/);
  await phone.control('POST', 'users/full@example.com/notifications', {
    dataType: 'WRD-OUTAGES-YIELDS',
    notification: { refineryId: '1', runsChanges: [{ productLongName: 'Crude', runs: 20 }] },
  });
  await press({ id: 'alertFeed/outages' });
  await fire('Crude up by 20', 'longPress');
  // This entry does not come from one of the user's alerts.
  await press('Manage Alert');
  await see('Refinery outages');
  await press({ id: 'edit-button-icon' }, -1);
  await press('Email');
  await phone.until(
    async () => (await see({ id: 'action-button' })).props.accessibilityState?.disabled,
  );
  await press('Mobile Push Notification');
  await press({ id: 'action-button' });
  await see('Alert Updated');

  const picked: string[] = [];
  const onSelectionComplete = (codes: string[]) => picked.push(...codes);
  NavigationService.navigate(MAIN_ROUTES.AlertItemsEditor, {
    items: ['GEG248'],
    onSelectionComplete,
  });
  await see('Henry Hub');
  await press({ id: /checkbox/ });
  await see('At least one symbol must be selected');
  await press({ id: 'search' }, -1);
  await see({ id: 'search-input' });
  await type({ id: 'search-input' }, 'PCX001');
  await see('Dubai');
  await press({ id: /checkbox/ });
  await press({ id: 'done' }, -1);
  await phone.until(() => picked.join() === 'GEG248,PCX001', 'both prices');
});
