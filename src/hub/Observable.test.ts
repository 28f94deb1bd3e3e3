import { Observable } from './Observable';

test('calls everybody in order, even one whom another has just removed', () => {
  const calls: string[] = [];
  const second = (payload: unknown) => calls.push(`second ${payload}`);
  const first = (payload: unknown) => {
    calls.push(`first ${payload}`);
    Observable.unsubscribe('a', second);
    Observable.subscribe('a', () => calls.push('late'));
  };
  Observable.subscribe('b', (payload) => calls.push(`b ${payload}`));
  Observable.subscribe('a', first);
  Observable.subscribe('a', second);

  Observable.notify(['a', 'nobody', 'b'], 1);
  expect(calls).toEqual(['first 1', 'second 1', 'b 1']);

  calls.length = 0;
  Observable.notify('a', 2);
  expect(calls).toEqual(['first 2', 'late']);
});

test('a callback that subscribed twice is called twice and leaves at once', () => {
  const callback = jest.fn();
  Observable.subscribe('twice', callback);
  Observable.subscribe('twice', callback);
  Observable.notify('twice');
  expect(callback).toHaveBeenCalledTimes(2);

  Observable.unsubscribe('twice', callback);
  Observable.notify('twice');
  expect(callback).toHaveBeenCalledTimes(2);
});
