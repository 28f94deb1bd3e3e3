import { journey } from './harness/journey';

journey('a chart and a map of a workspace are opened, and lead to their sheets', async (phone) => {
  const { press, see, seeNo } = phone;
  await press({ id: 'tab-button-menu' });
  await press({ id: /^workspace-menu-button/ });
  await press({ id: 'expand-Dated Brent' });
  await see('Data');
  await see({ id: 'advanced-chart' });
  await press({ id: 'Advanced Charting collapse-icon' });
  await seeNo({ id: 'carousel_item' });

  await press({ id: 'Open-menu' });
  await press('Fundamentals');
  await press({ id: 'expand-Assets' });
  await see({ id: 'carousel_item' });
  await press({ id: 'actions-icon' }, -1);
  await press('Base Map');
  await see({ label: 'World Imagery' });
});
