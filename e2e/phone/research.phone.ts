import { journey } from './harness/journey';

journey('the research, the events and the dashboards of a sector open', async (phone) => {
  const { press, see, openLink } = phone;
  await press({ id: 'tab-button-menu' });
  await press({ id: /^commodity-markets-menu-button/ });
  await press({ id: 'Oil-sub-menu-button' });
  await press('Data & Analytics');
  await press('Market Monitor');
  await see({ id: 'powerbi-report' });
  await press({ id: 'back-button-icon' }, -1);
  await press('Refinery Outages');
  await see({ id: 'quicksight-dashboard' });

  openLink('tavrin://analyticsResearch?keySector=LNG');
  await see({ id: 'report-item' });
  await press({ id: 'Briefings' });
  await see({ id: 'spotlights-filter-button-icon' });
  await press({ id: 'Events' });
  await see('LNG Asia Forum');

  openLink('tavrin://clientEvents?keySector=Steel');
  await press({ id: 'Upcoming Events' });
  await see('Steel Asia Forum');
});
