import type { Client } from '../charting/client';
import { createDatafeed } from './datafeed';

test('a refresh during a load reads the curve again, as that answer may be older', async () => {
  const answers: ((answer: object) => void)[] = [];
  const read = () => new Promise((resolve) => answers.push(resolve));
  const datafeed = createDatafeed({ read } as unknown as Client, '');
  const answer = (day: number) =>
    answers.at(-1)?.({ results: [{ key: 'FCPCA123', day, contracts: [] }] });

  const loads = [datafeed.load(['FCPCA123']), datafeed.load(['FCPCA123'], true)];
  answer(1);
  await loads[0];
  await Promise.resolve();
  answer(2);
  await loads[1];
  expect(datafeed.get('FCPCA123')).toMatchObject({ day: 2 });
});
