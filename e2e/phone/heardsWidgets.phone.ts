import { journey } from './harness/journey';

journey('a heard opens over its widget, and a table gets another market', async (phone) => {
  const { press, see, seeNo, until, getRequests } = phone;
  const toContainer = (definitionName: string, id: string) => ({
    id,
    definitionName,
    activeWidgetId: id,
    widgets: [{ id, title: id, data: { widgetId: id } }],
  });
  const containers = [
    toContainer('mktActHeards', 'Talk'),
    toContainer('mktActStructuredHeards', 'Table'),
  ];
  const payload = { activePageId: 'page', pages: [{ id: 'page', name: 'Page1', containers }] };
  const result = { id: 'desk', configKey: { name: 'Desk' }, payload };
  await phone.control('PUT', 'answers', [{ path: '/configurations/dashboard/', body: { result } }]);

  phone.openLink('tavrin://workspace');
  await press({ id: 'expand-Talk' });
  await see({ id: 'heards-filter-button-icon' });
  await until(async () => (await getRequests(/rolldown/)).length > 0);
  await press({ id: 'heard-item' }, -1);
  await press({ id: 'close-button-icon' });
  await press({ label: /Heards collapse$/ });

  await press({ id: 'expand-Table' });
  await see('Select a market');
  await press('Filter');
  await see('Please Select');
  await press({ id: 'filter-item-Market' });
  await press('LNG');
  await press({ id: 'Done-btn' });
  await see({ id: 'filter-item-Geography' });
  await press({ id: 'Apply-btn' });
  await see({ id: 'Table-structured-grid-view' });
  await seeNo('Select a market');
});
