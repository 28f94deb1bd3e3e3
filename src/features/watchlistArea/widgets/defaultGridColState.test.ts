import { getVisibleAndOrderedColumnDefs } from '@/features/workspace/helpers/columns';

import { defaultGridColState, fitToPhone, withoutPins } from './defaultGridColState';

test('what a phone pins keeps its place in the order that is saved for all devices', () => {
  const fields = ['Symbol', 'Description', 'DeltaPrice', 'Price', 'Currency'];
  const saved = fields.map((value, index) => ({ label: '', value, visible: true, order: index }));
  const columns = getVisibleAndOrderedColumnDefs(defaultGridColState.map(fitToPhone), saved, []);
  const toStates = (ids: string[]) => ids.map((colId) => ({ colId }));

  // The user has moved the currency to the front, behind the pinned columns.
  const reported = ['Description', 'Price', 'Currency', 'Symbol', 'DeltaPrice'];
  expect(withoutPins(toStates(reported), columns)).toEqual(
    toStates(['Currency', 'Description', 'Symbol', 'Price', 'DeltaPrice']),
  );
});
