import { journey } from './harness/journey';

journey('a list is renamed in its widget, and positions are shown with partials', async (phone) => {
  const { press, see, type, until, getRequests } = phone;
  const containers = Object.entries({
    list: 'Lists',
    mocpositionchart: 'Positions',
    snapshot: 'Price',
  }).map(([definitionName, id]) => ({
    id,
    definitionName,
    widgets: [{ id, title: id, data: { widgetId: id } }],
    activeWidgetId: id,
  }));
  const payload = { activePageId: 'page', pages: [{ id: 'page', name: 'Page1', containers }] };
  await phone.control('PUT', 'answers', [
    {
      path: '/configurations/dashboard/',
      body: { result: { id: 'desk', configKey: { name: 'Desk' }, payload } },
    },
  ]);

  phone.openLink('tavrin://workspace');
  await press({ id: 'expand-Lists' });
  await see('Crude morning');
  await see({ id: 'watchlist-workspace-grid-ag-grid-view' });
  await press({ label: 'edit' });
  await type({ id: 'watchlist-edit' }, 'Oil');
  await press({ id: 'watchlist-widget-done' });
  await see('Oil');
  await press({ label: /Watchlists collapse$/ });

  await press({ id: 'expand-Positions' });
  await press({ id: 'moc-filter-button-icon' });
  await press({ id: 'filter-item-cumulative' });
  await press({ id: 'Apply-btn' });
  await see('Partials');
  await until(async () => {
    const requests = await getRequests<{ path: string; query: { isCumulative?: string } }>(
      /tradedata$/,
    );
    return requests.at(-1)?.query.isCumulative === 'true';
  });
  await press({ label: /Position Chart collapse$/ });

  await press({ id: 'expand-Price' });
  await press({ id: 'select-symbol-button' }, -1);
  await see('Add Symbol');
});
