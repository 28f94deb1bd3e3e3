import { journey } from './harness/journey';

journey('an article opens from the news, and closes', async ({ press, see, seeNo }) => {
  await press({ id: 'news-item' }, 1);
  await see(/^Author/);
  await press({ id: 'close-button-icon' });
  await seeNo(/^Author/);
});
