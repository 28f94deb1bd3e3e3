import { journey } from './harness/journey';
import { post } from './harness/post';

journey('the chart opens, and its filters lead to a calculation', async (phone) => {
  const { press, see, seeNo, openLink } = phone;
  openLink('tavrin://advancedcharting');
  await see({ id: 'advanced-chart' });

  await press({ id: 'ac-context-menu-button-icon' });
  await press('Compare by Filters');
  await see('Sector');
  await press({ id: /^Price Assessment$/i });
  await press('Market Data Category');
  await press({ id: 'selection-item-Crude Oil' });
  await press('Done');
  await seeNo('Done');
  await press('Apply', -1);
  await press({ id: 'symbol-PCA123 Dated Brent' });
  await press({ id: 'symbol-PCX001 Dubai' });
  await press('Add Calculation');
  await see('Conversions & Calculations');
  await press('Apply and Plot Calculation');
  post('advanced-chart', { type: 'onCalcUpdate', id: 0, data: [] });
  await seeNo('Conversions & Calculations');
});
