import { journey } from './harness/journey';

journey('widgets of written content and of reports are filtered and read', async (phone) => {
  const { press, see, seeNo, type } = phone;
  await press({ id: 'tab-button-menu' });
  await press({ id: /^workspace-menu-button/ });

  await press({ id: 'expand-Headlines' });
  await press({ id: 'writtenContent-filter-button-icon' });
  await press({ id: 'filter-item-period' });
  await press('One Month');
  await press('Done');
  await type({ id: 'keyword-input' }, 'nowhere');
  await press('Apply');
  await see({ id: 'writtenContent-empty' });
  await press({ id: 'Written Content collapse-icon' });
  await seeNo({ id: 'carousel_item' });

  await press({ id: 'Widget-menu' });
  await press({ id: 'add-widget-item-All Reports' });
  await press({ id: 'expand-All Reports1' });
  await see({ id: 'reports-filter-button' });
  await press('Crude Oil Daily', -1);
  await see({ id: 'pdf-document' });
  await press({ id: 'close-button-icon' }, -1);
  await seeNo({ id: 'reports-document-pane' });
});
