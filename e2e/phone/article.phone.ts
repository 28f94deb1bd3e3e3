import { journey } from './harness/journey';

journey(
  'an article opens from the news, stays while the app is left, and closes',
  async (phone) => {
    const { press, see, seeNo, until, leaveFor, getRequests } = phone;
    await press({ id: 'news-item' }, 1);
    await see(/^Author/);

    const { length: searches } = await getRequests(/news\/v1\/search$/);
    await leaveFor(async () => {});
    await until(async () => (await getRequests(/news\/v1\/search$/)).length > searches);
    await see(/^Author/);
    await press({ id: 'close-button-icon' });
    await seeNo(/^Author/);
  },
);
