import { eventBus } from '@/hub/eventBus';

import { keepLivePrices } from './keepLivePrices';

test('an answer does not take back a price that has arrived since the question', async () => {
  const dateTime = '2026-03-02T16:30:00';
  const row = { Price: '80', DeltaPrice: '1', AssessmentDate: dateTime };
  const Items = [
    { ...row, Symbol: 'PCA123' },
    { ...row, Symbol: 'PCX001' },
  ];
  const page = await keepLivePrices(async () => {
    eventBus.emitItem({ symbol: 'PCA123', value: '81', dateTime });
    return { Items, Page: 1, Total: 2, TotalRecordCount: 2 };
  });
  expect(page.Items).toMatchObject([{ Price: '81', DeltaPrice: '2' }, { Price: '80' }]);
});

test('a change does not count from a price that was corrected since the question', async () => {
  const corrected = { symbol: 'PCA123', value: '78', dateTime: '2026-03-01T16:30:00' };
  let change = '1';
  const page = await keepLivePrices(async () => {
    const row = { Symbol: 'PCA123', Price: '80', AssessmentDate: '2026-03-02T16:30:00' };
    const answer = {
      Items: [{ ...row, DeltaPrice: change }],
      Page: 1,
      Total: 1,
      TotalRecordCount: 1,
    };
    if (change === '1') eventBus.emitItem(corrected);
    change = '2';
    return answer;
  });
  expect(page.Items).toMatchObject([{ Price: '80', DeltaPrice: '2' }]);
});
