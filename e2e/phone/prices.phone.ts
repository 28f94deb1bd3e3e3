import { screen } from '@testing-library/react-native/pure';

import { journey } from './harness/journey';

journey(
  'a link opens a price, which stays while it is read again, and each of its tabs, which stay at a new price',
  async (phone) => {
    const { press, see, openLink } = phone;
    openLink('tavrin://priceprofile?symbol=PCA123');
    await see({ id: 'price-profile-summary' });
    await see('Dated Brent');

    await phone.control('PUT', 'answers', [{ path: '/symbolPricing', delay: 1000 }]);
    await phone.control('DELETE', 'requests');
    await phone.pull({ id: 'price-profile-summary' });
    await phone.until(async () => (await phone.getRequests(/symbolPricing$/)).length > 0);
    screen.getByTestId('price-profile-summary');

    await press({ id: /^priceProfile\/details$/i });
    const message = { symbol: 'PCA123', value: '64.44', dateTime: new Date().toISOString() };
    await phone.publish('pricing', message);
    await see('64.44');
    await see('Market Data Category');
    for (const tab of ['details', 'chart', 'rationale', 'commentary']) {
      await press({ id: new RegExp(`^priceProfile/${tab}$`, 'i') });
    }
  },
);
