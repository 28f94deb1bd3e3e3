import assert from 'node:assert/strict';

import { journey } from './harness/journey';

journey('a data set is converted and read, and a chart is drawn', async (phone) => {
  const { press, see, seeNo, type, getRequests } = phone;
  await press({ id: 'tab-button-menu' });
  await press({ id: /^workspace-menu-button/ });
  await see({ id: 'workspace-card' });
  await press({ id: 'Open-menu' });
  await press('Fundamentals');
  await press({ id: 'expand-Balances' });
  await press({ id: 'options-button-0-icon' });
  await press('Frequency Conversion');
  await press('Annual');
  await see('Aggregate Conversion');
  await type({ id: /^keyword-input/ }, '0');
  await press({ id: 'Apply-btn' });
  await seeNo('Decimal Places');
  await press('Supply and Demand', -1);
  await see({ id: 'analytics-grid' });
  const asked = await getRequests<{ path: string; body: Record<string, unknown> }>(
    /timeseries\/data/,
  );
  assert.equal(asked.at(-1)?.body.AggregateFrequency, 'Annual');

  await press({ id: 'Fundamental Data collapse-icon' });
  await seeNo({ id: 'carousel_item' });
  await press({ id: 'expand-Outlook' });
  await see({ id: 'carousel_item' });
  await see({ id: 'plot' });
});
