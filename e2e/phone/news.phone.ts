import { journey } from './harness/journey';

journey('the tabs of the news, their filters and the spotlights', async (phone) => {
  const { press, see, seeNo, until, getRequests, openLink } = phone;
  await press({ id: 'allNews' });
  await press({ id: 'allNews-filter-button' });
  await press('Content Type');
  await press('Clear All');
  await press({ label: 'Blog' }, -1);
  await press({ id: 'Done-btn' });
  await press({ id: 'Apply-btn' });
  await seeNo('Reset All');
  await until(async () => {
    const searches = await getRequests<{ path: string; body: { contentType: string[] } }>(
      /search$/,
    );
    return searches.some(({ body }) => String(body.contentType) === 'Blog');
  });

  await press('Infographics');
  await see({ id: 'infographics-item' });

  openLink('tavrin://spotlights?keySector=Crude%20Oil');
  await see({ id: 'spotlights-filter-button' });
});
