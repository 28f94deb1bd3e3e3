import { Platform } from 'react-native';

import { journey } from './harness/journey';

journey('heards are held back, let in and filtered', async (phone) => {
  const { press, see, seeNo, until, control } = phone;
  phone.openLink('tavrin://landingpage?path=heards');
  await see({ id: 'heard-item' });
  await press({ label: 'pause' });
  await see('New Heards Will Appear Here');
  await until(async () => (await control('POST', 'heards', {}))[0].sent > 0);
  await see({ label: /^play \d+ new heards$/ });
  await press({ id: 'expand-button-icon' });
  await seeNo({ id: 'expand-button-icon' });

  await press({ id: 'heards-filter-button-icon' });
  await phone.type({ id: 'keyword-input' }, 'nothing of the kind');
  await press('Commodity');
  await see('Select All');
  // The pages of a sheet cannot be swiped away.
  await (Platform.OS === 'ios' ? press({ label: 'back' }) : phone.goBack());
  await seeNo('Select All');
  await press({ id: 'Apply-btn' });
  await see('No Data Available');
});
