import { getDashboardMarket, getDashboardTarget } from './dashboardTarget';

test.each([
  [
    'powerbi?dashboardName=Crude_Monitor',
    { dashboardName: 'Crude_Monitor', Title: 'Crude Monitor' },
  ],
  ['powerbi?dashboardName=Crude%20Monitor', { dashboardName: 'Crude Monitor' }],
  ['powerbi?dashboardName=Flows', { Title: 'Oil_Crude Monitor' }],
  [
    'quicksight?menuserviceline=Oil&serviceline=Crude+Oil&topic=Refinery%20Outages',
    { serviceLine: 'Crude Oil', Title: 'Refinery Outages' },
  ],
])('%s opens with %j', (path, params) => {
  const target = getDashboardTarget({ url: `#tavrin/${path}`, name: 'Oil_Crude Monitor' });
  expect(target?.[1]).toMatchObject(params);
});

test.each(['powerbi', 'quicksight?serviceline=Oil&topic=50%', 'news'])(
  '%s opens nothing',
  (path) => {
    expect(getDashboardTarget({ url: `#tavrin/${path}`, name: '' })).toBeUndefined();
  },
);

test.each([
  [
    'Data & Analytics Market Monitor',
    'powerbi?dashboardName=Crude%20Oil_Monitor',
    'Crude Oil Monitor',
  ],
  ['Crude Oil Monitor', 'powerbi?dashboardName=Crude%20Oil%20Monitor', undefined],
  ['Refinery Outages', 'quicksight?serviceline=Crude+Oil&topic=Refinery+Outages', 'Crude Oil'],
])('below %s, saved from %s, stands %s', (name, path, market) => {
  expect(getDashboardMarket({ url: `#tavrin/${path}`, name })).toBe(market);
});
