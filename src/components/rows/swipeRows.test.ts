import { SwipeRowCoordinatorModel } from './SwipeRowCoordinator';

test('an opened row closes the others of its group, and a general close reaches every row', () => {
  const coordinator = new SwipeRowCoordinatorModel();
  const oil = jest.fn();
  const gas = jest.fn();
  const leave = coordinator.addSubscriber('oil', oil);
  coordinator.addSubscriber('oil', oil);
  coordinator.addSubscriber('gas', gas);

  coordinator.notifyOpen('oil', 'brent');
  coordinator.notifyClose('', 'brent');
  coordinator.notifyOpen('power', 'base');
  expect(oil.mock.calls).toEqual([
    ['oil', 'brent', 'open'],
    ['oil', 'brent', 'open'],
  ]);
  expect(gas).not.toHaveBeenCalled();

  leave();
  leave();
  coordinator.closeAll();
  expect(oil).toHaveBeenCalledTimes(2);
  expect(gas.mock.calls).toEqual([['', '', 'close']]);
});

test('a row that is removed while the others are notified does not keep one of them from being notified', () => {
  const coordinator = new SwipeRowCoordinatorModel();
  const second = jest.fn();
  const leave = coordinator.addSubscriber('oil', () => leave());
  coordinator.addSubscriber('oil', second);
  coordinator.closeAll();
  expect(second).toHaveBeenCalledTimes(1);
});
