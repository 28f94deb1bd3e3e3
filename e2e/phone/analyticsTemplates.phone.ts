import { journey } from './harness/journey';

const link = (dataType: string) =>
  `tavrin://analytics/time-series?sector=Crude%20Oil&datatype=${dataType}`;

journey(
  'a template is filtered, a series is put on its chart, and others join with their first values',
  async ({ control, fire, openLink, press, see, seeNo }) => {
    openLink(link('Demand'));
    await press({ id: 'Filter-button-icon' });
    await press('Reset All');
    await see('Eastern Asia, Southern Asia');
    await press('Apply');
    await seeNo('Brazil');

    await press({ id: 'analytic-template-data-item' }, 1);
    // The previous page is to the left of it.
    await see({ id: 'chart-this-symbol' }, 3);
    await press({ id: 'chart-this-symbol' }, 1);
    await press({ id: 'close-button-icon' });
    await see('Chart Updated');
    await press(/^View$/i);
    await see({ id: 'advanced-chart' });

    openLink(link('Crude%20Supply%20Risk'));
    await see('Global Risk Index');
    await press({ id: 'analytic-template-data-item' });
    await press('Global Price Risk');
    await see('Sum(Value)');

    // The list reads past pages without a new series.
    const names = ['Alpha', 'Beta', 'Gamma'];
    const answerPage = (page: number, key?: string) => ({
      path: '/v3/timeseries/data',
      times: 1,
      body: {
        results: [{ key, data: [{ date: `2024-0${page}-01`, value: 80 }] }],
        metadata: { count: 4, pageSize: 1, page },
      },
    });
    await control('PUT', 'answers', [
      {
        path: '/v3/timeseries/search',
        body: {
          results: names.map((priceName) => ({
            hashKey: priceName,
            shortKey: priceName,
            geography: [],
            metadata: { priceName },
          })),
        },
      },
      ...['Alpha', 'Alpha', 'Alpha', 'Beta'].map((key, index) => answerPage(index + 1, key)),
    ]);
    openLink(link('Price%20Forecast'));
    await fire('Alpha', 'endReached', { distanceFromEnd: 0 });
    await see('Beta');
    await seeNo('Gamma');
  },
);
