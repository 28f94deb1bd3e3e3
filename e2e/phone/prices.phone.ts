import { journey } from './harness/journey';

journey('a link opens a price, and each of its tabs', async (phone) => {
  const { press, see, openLink } = phone;
  openLink('tavrin://priceprofile?symbol=PCA123');
  await see({ id: 'price-profile-summary' });
  await see('Dated Brent');

  for (const tab of ['details', 'chart', 'rationale', 'commentary']) {
    await press({ id: new RegExp(`^priceProfile/${tab}$`, 'i') });
  }
});
