import { render } from '@testing-library/react-native';

import { useTopic } from '@/hooks/useTopic';
import { Observable } from '@/hub/Observable';

import { memo } from './memo';

test('a memoised component skips equal props, and its listeners see the latest', () => {
  const drawn = jest.fn();
  const heard = jest.fn();
  const Row = memo(function Row({ name }: { name: string }) {
    drawn(name);
    useTopic('addDataSet', () => heard(name));
    return null;
  });

  const { rerender } = render(<Row name="Brent" />);
  rerender(<Row name="Brent" />);
  rerender(<Row name="Dubai" />);
  Observable.notify('addDataSet');

  expect(drawn.mock.calls).toEqual([['Brent'], ['Dubai']]);
  expect(heard.mock.calls).toEqual([['Dubai']]);
});
