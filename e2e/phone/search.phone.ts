import { journey } from './harness/journey';

journey('a price is found and opened, and the same text finds news', async (phone) => {
  const { press, see, type, fire } = phone;
  const field = { id: 'search-input' };
  await press({ id: 'tab-button-search' });
  await fire(field, 'focus');
  await type(field, 'brent');
  await press({ id: /^autocomplete-description/ });
  await see({ id: 'price-profile-summary' });

  await press({ id: /^back-button/ });
  await see('1 Result');
  await press({ id: /^search\/news$/i });
  await see({ id: /^search\/news-search-alert-button/i });

  await press({ id: /^Search-favorite-button.*icon/i });
  await type({ id: 'search-label-input' }, 'Mine');
  await press({ id: 'save-button' });
  await type(field, '');
  await see('Saved (3)');
});
