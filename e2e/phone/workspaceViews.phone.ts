import { journey } from './harness/journey';

journey('a card is opened, gets a tab, and is removed', async (phone) => {
  const { press, see, seeNo } = phone;
  await press({ id: 'tab-button-menu' });
  await press({ id: /^workspace-menu-button/ });
  await press({ id: 'expand-Headlines' });
  await press({ id: 'add-menu-button-icon' });
  await press({ id: 'tab-create-save' });
  await see({ id: 'delete-button-Written Content1-icon' });
  await press({ id: 'Written Content collapse-icon' });
  await seeNo({ id: 'carousel_item' });

  await press({ id: 'more-menu' });
  await press({ id: 'Written Content (1)-menu' });
  await see({ id: 'carousel_item' });
  await press({ id: 'actions-icon' }, -1);
  await press('Remove Widget');
  await seeNo({ id: 'carousel_item' });
  await see({ id: 'expand-Crude morning' });
  await seeNo({ id: 'expand-Written Content1' });
});
