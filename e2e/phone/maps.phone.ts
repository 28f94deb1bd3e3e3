import { journey } from './harness/journey';

journey('layers are chosen for the map, and their legends are shown', async (phone) => {
  const { press, see, until, getRequests } = phone;
  await press({ id: 'tab-button-menu' });
  await press('Map Viewer');
  await until(async () => (await getRequests(/geospatial\/layers/)).length > 0);
  await press({ id: 'Layers-button' });
  await press({ label: 'Chemicals' }, -1);
  await press({ label: 'Ammonia Plants' }, -1);
  await see('1 Layer Selected');
  await press('Apply');
  await press({ id: 'Legend-button' });
  await see({ label: 'Ammonia Plants' });
});
