import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { renderComponent } from '@/testing/renderComponent';

import { useAnalyticsPointInTime } from './useAnalyticsPointInTime';

const entry = {
  PointInTime: 'stored',
  filters: [{ Name: 'PointInTime', Values: [{ Value: 'offered' }] }],
  apiData: { results: [{ key: 'K', data: [{ date: 'newest' }, { date: 'older' }] }] },
  searchData: { results: [{ hashKey: 'K', metadata: { vintage: '2021' } }] },
};

function Reader(template: Template) {
  const { pointInTime, referenceYear } = useAnalyticsPointInTime(template);
  return <Text>{`${pointInTime}/${referenceYear}`}</Text>;
}

test.each([
  ['Price Forecast', ['chosen'], 'stored/'],
  ['Doe', ['chosen'], 'newest/'],
  ['Supply', ['chosen'], 'chosen/'],
  ['Production Costs', ['chosen'], '/2022'],
  ['Production Ownership', [], 'offered/2021'],
])('the values of %s with the choice %j refer to %s', (dataType, PointInTime, text) => {
  const template = { sector: 'Crude Oil', dataType };
  const state = {
    [getId(template)]: { ...entry, defaultFilters: { PointInTime, ReferenceYear: '2022' } },
  };
  renderComponent(<Reader {...template} />, {
    reducers: { analyticsTemplate: () => state as never },
  });
  expect(screen.getByText(text)).toBeTruthy();
});
