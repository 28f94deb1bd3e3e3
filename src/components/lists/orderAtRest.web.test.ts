import { orderAtRest } from './orderAtRest';

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(Element.prototype, { moveBefore: Element.prototype.insertBefore });
});
afterEach(() => {
  jest.useRealTimers();
  Reflect.deleteProperty(Element.prototype, 'moveBefore');
});

/** Five rows, of which the list has reused the first two for the items after the others. */
function draw() {
  const rows = document.createElement('div');
  rows.innerHTML = [5, 6, 2, 3, 4]
    .map((index) => `<div><div data-index="${index}"></div></div>`)
    .join('');
  document.body.replaceChildren(rows);
  rows.querySelectorAll<HTMLElement>('[data-index]').forEach(orderAtRest);
  const { firstElementChild: first } = rows;
  if (first) rows.moveBefore(first, null);
  return {
    rows,
    read: () =>
      [...rows.querySelectorAll<HTMLElement>('[data-index]')]
        .map((row) => row.dataset.index)
        .join(''),
  };
}

test('rows are put in order once their list rests', () => {
  const { rows, read } = draw();
  jest.advanceTimersByTime(150);
  if (rows.lastElementChild) rows.moveBefore(rows.lastElementChild, null);
  jest.advanceTimersByTime(150);
  expect(read()).toBe('56234');
  jest.advanceTimersByTime(50);
  expect(read()).toBe('23456');
});

test('the keyboard finds them in order', () => {
  const { rows, read } = draw();
  rows.children[2]?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }));
  expect(read()).toBe('23456');
});
