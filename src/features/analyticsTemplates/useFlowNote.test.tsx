import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';

import { getGroupedSearchData } from '@/features/analytics/rules/tradeFlows';
import { getId } from '@/features/analytics/slice';
import type { Template } from '@/features/analytics/types';
import { renderComponent } from '@/testing/renderComponent';

import { useFlowNote } from './useFlowNote';

function Reader(template: Template) {
  return <Text>{`(${useFlowNote(template)})`}</Text>;
}

const values = (key: string, ...dates: string[]) => ({
  key,
  data: dates.map((date) => ({ date, value: 1 })),
});
const months = [values('A', '2026-12-01'), values('B', '2026-11-01', '2026-12-01')];

const flows = getGroupedSearchData(
  ['Exports', 'Imports'].map((flowName) => ({
    hashKey: flowName,
    uom: 'kb/d',
    geography: ['Europe'],
    metadata: { flowName, productName: 'Crude oil' },
  })),
);

test.each([
  ['Flow Volume', 'Default View', 'Short Term', months, '(Crude oil, kb/d, sum Nov-2026–Dec-2026)'],
  [
    'Flow Volume',
    'Default View',
    'Long Term',
    [values('A', '2027-01-01', '2026-01-01')],
    '(Crude oil, kb/d, sum 2026–2027)',
  ],
  ['Flow Volume', 'Default View', 'Short Term', months.slice(0, 1), '(Crude oil, kb/d)'],
  ['Flow Volume', 'Net Imports', 'Short Term', months, '(Crude oil, kb/d)'],
  ['Crude Supply Risk', 'Current Risk Scores', '', months, '()'],
])(
  'the product, the unit and the sums of %s in the view "%s", %s',
  (dataType, name, Frequency, results, text) => {
    const template = { sector: 'Crude Oil', dataType };
    const state = {
      [getId(template)]: {
        apiData: { results },
        searchData: { results: flows },
        defaultFilters: { Frequency },
        viewTypeOTF: { name },
        viewTypeCSR: { name },
      },
    };
    renderComponent(<Reader {...template} />, {
      reducers: { analyticsTemplate: () => state as never },
    });
    expect(screen.getByText(text)).toBeTruthy();
  },
);
