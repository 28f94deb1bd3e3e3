import { journey } from './harness/journey';

journey('the prices of a market stay without a connection, and go to its chart', async (phone) => {
  const { press, see } = phone;
  await press({ id: 'tab-button-menu' });
  await press({ id: /^commodity-markets-menu-button/ });
  await press({ id: 'Oil-sub-menu-button' });
  await see('Market Reports');
  await press('Dubai');
  await see('Upper Zakum FOB');
  await phone.control('PUT', 'answers', [{ path: 'symbol/search', drop: true }]);
  await phone.pull('Upper Zakum FOB');
  await see('You appear to be Offline');
  // The connection is back, but slow: what is seen next are the prices of before.
  await phone.control('PUT', 'answers', [{ path: 'symbol/search', delay: 3000 }]);
  await press('Refresh');
  await see('Upper Zakum FOB');

  await press({ id: 'add-to-chart-button-icon' });
  await see('3 Symbols Selected');
  await press({ id: 'selector-header-done' });
  await see('Chart Updated');
  await press({ id: 'topicPage/reports' });
  await see({ id: 'report-item' });
});
