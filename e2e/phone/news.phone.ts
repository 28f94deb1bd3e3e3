import { screen } from '@testing-library/react-native';

import { journey } from './harness/journey';

journey('the tabs of the news, their filters and the spotlights', async (phone) => {
  const { press, see, seeNo, until, getRequests, openLink, leaveFor, control } = phone;
  const Items = [{ Id: 'missed', Headline: 'Said meanwhile' }];
  await leaveFor(() =>
    control('PUT', 'answers', [
      { path: '/v1/search$', asks: 'Top News', body: { Page: 1, TotalPages: 1, Items } },
    ]),
  );
  // A connection that breaks meanwhile has the app read once more, and drop the first answer.
  await see('Said meanwhile');
  await control('DELETE', 'answers');
  await until(() => screen.getAllByTestId('news-item').length > 1);

  await press({ id: 'allNews' });
  await press({ id: 'allNews-filter-button' });
  await press('Content Type');
  await press('Clear All');
  await press({ label: 'Flash' }, -1);
  await press({ id: 'Done-btn' });
  await press({ id: 'Apply-btn' });
  await seeNo('Reset All');
  await until(async () => {
    const searches = await getRequests<{ path: string; body: { contentType: string[] } }>(
      /search$/,
    );
    return searches.some(({ body }) => String(body.contentType) === 'Flash');
  });

  await press('Infographics');
  await see({ id: 'infographics-item' });

  openLink('tavrin://spotlights?keySector=Crude%20Oil');
  await see({ id: 'spotlights-filter-button' });
});
