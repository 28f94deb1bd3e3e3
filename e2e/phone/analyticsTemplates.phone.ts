import { journey } from './harness/journey';

const link = (dataType: string) =>
  `tavrin://analytics/time-series?sector=Crude%20Oil&datatype=${dataType}`;

journey(
  'a template is filtered, and a series is put on its chart',
  async ({ openLink, press, see, seeNo }) => {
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
  },
);
