import { DAY } from './bars';
import type { Datafeed, History } from './datafeed';
import { createHistories } from './histories';

const getHistory = (close: number): History => ({
  symbol: { name: 'PCA123', description: '', currency: 'USD', uom: 'BBL', decimals: 2 },
  bars: [{ time: DAY, open: close, high: close, low: close, close, volume: 1 }],
});

test('a refresh that ends after a later one does not take back its price', async () => {
  const answers: ((history: History) => void)[] = [];
  const loadHistory = () => new Promise<History>((resolve) => answers.push(resolve));
  const histories = createHistories({ loadHistory } as unknown as Datafeed);
  const spec = { key: 'PCA123', hue: 0 };
  const opened = histories.load(spec);
  answers[0]?.(getHistory(80));
  await opened;

  const refreshes = [histories.refresh(spec), histories.refresh(spec)];
  await Promise.resolve();
  answers[2]?.(getHistory(82));
  await refreshes[1];
  answers[1]?.(getHistory(81));
  await refreshes[0];
  expect(histories.get(spec)).toMatchObject({ bars: [{ close: 82 }] });
});
