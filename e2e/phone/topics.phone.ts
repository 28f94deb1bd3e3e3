import { journey } from './harness/journey';

journey('the symbols of a market are picked for its chart', async ({ press, see }) => {
  await press({ id: 'tab-button-menu' });
  await press({ id: /^commodity-markets-menu-button/ });
  await press({ id: 'Oil-sub-menu-button' });
  await see('Market Reports');
  await press('Dubai');
  await press({ id: 'add-to-chart-button-icon' });
  await see('3 Symbols Selected');
  await press({ id: 'selector-header-done' });
  await see('Chart Updated');
  await press({ id: 'topicPage/reports' });
  await see({ id: 'report-item' });
});
