import { journey } from './harness/journey';

journey('a closing window is looked at, and another market chosen', async (phone) => {
  const { press, see, openLink } = phone;
  openLink('tavrin://landingpage?path=moc');
  await see('Market Maker');
  await press({ id: 'moc/position' });
  await see('Click on a connecting line to see more details');
  await press({ id: 'MOC-Filter-button-icon' });
  await see('Show Partials');
  await press({ id: 'filter-item-Filter-Market' });
  await press('ASIA Crude Partial');
  await press({ id: 'Done-btn' });
  await press({ id: 'Apply-btn' });
  await see('ASIA Crude Partial');
});
