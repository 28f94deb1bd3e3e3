import { journey } from './harness/journey';

journey('a calculation is made of two found prices, and deleted from its list', async (phone) => {
  const { press, see, seeNo, type, fire } = phone;
  const field = { id: 'search-input' };
  await press({ id: 'tab-button-search' });
  await type(field, 'bonny');
  await fire(field, 'submitEditing', { nativeEvent: { text: 'bonny' } });
  await see('2 Results');
  await press({ id: 'analytics-template-context-menu-button-icon' });
  await press('New Calculation');
  await press({ id: /^checkbox/ }, 1);
  await press({ id: /^checkbox/ }, 0);
  await see('2 of 2 Selected');
  await press({ id: 'next-button' });
  await type({ id: 'calculation-item-edit' }, 'Bonny pair');
  await press('Save');
  await press('Manage');

  await see('Bonny pair');
  await press({ id: 'calculation-edit-button-icon' });
  await press({ id: 'delete-button-icon' });
  await see('Calculation deleted successfully');
  await see('Brent and Dubai basket');
  await seeNo('Bonny pair');
});
