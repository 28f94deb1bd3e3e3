import { Observable } from './Observable';

declare module './topics' {
  interface TopicPayloads {
    [topic: `test-${string}`]: number | undefined;
  }
}

test('calls everybody in order, even one whom another has just removed', () => {
  const calls: string[] = [];
  const second = (payload: unknown) => calls.push(`second ${payload}`);
  const first = (payload: unknown) => {
    calls.push(`first ${payload}`);
    Observable.unsubscribe('test-a', second);
    Observable.subscribe('test-a', () => calls.push('late'));
  };
  Observable.subscribe('test-b', (payload) => calls.push(`b ${payload}`));
  Observable.subscribe('test-a', first);
  Observable.subscribe('test-a', second);

  Observable.notify(['test-a', 'test-nobody', 'test-b'], 1);
  expect(calls).toEqual(['first 1', 'second 1', 'b 1']);

  calls.length = 0;
  Observable.notify('test-a', 2);
  expect(calls).toEqual(['first 2', 'late']);
});

test('a callback that subscribed twice is called twice and leaves at once', () => {
  const callback = jest.fn();
  Observable.subscribe('test-twice', callback);
  Observable.subscribe('test-twice', callback);
  Observable.notify('test-twice');
  expect(callback).toHaveBeenCalledTimes(2);

  Observable.unsubscribe('test-twice', callback);
  Observable.notify('test-twice');
  expect(callback).toHaveBeenCalledTimes(2);
});
