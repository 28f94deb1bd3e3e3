import { guardClicks } from './guardClicks';

guardClicks();

const [first, second] = ['first', 'second'].map((id) => {
  const button = document.createElement('button');
  button.id = id;
  document.body.append(button);
  return button;
});
const taken: string[] = [];
document.addEventListener('click', ({ target }) => taken.push((target as Element).id));

type Click = { detail?: number; clientX?: number; pointerType?: string; after?: number };

let now = 0;

function click(
  button: HTMLElement | undefined,
  { after = 100, pointerType, detail = 1, clientX }: Click,
) {
  const event = new MouseEvent('click', { bubbles: true, detail, clientX });
  now += after;
  Object.defineProperties(event, {
    timeStamp: { value: now },
    pointerType: { value: pointerType },
  });
  button?.dispatchEvent(event);
}

test.each<[string, Click, boolean]>([
  ['counted by the browser', { detail: 2, pointerType: 'mouse', after: 450 }, false],
  ['that a web view does not count', {}, false],
  ['with a pause', { after: 500 }, true],
  ['in two places', { clientX: 60 }, true],
  ['of two keys', { detail: 0 }, true],
  ['of a script or test', { pointerType: 'mouse' }, true],
])('two presses %s', (_, again, isTaken) => {
  taken.length = 0;
  click(first, { pointerType: again.pointerType, after: 1000 });
  click(second, again);
  expect(taken).toEqual(isTaken ? ['first', 'second'] : ['first']);
});

test('the second half of a double press marks a word only where the first half was', () => {
  const press = (button: HTMLElement | undefined) =>
    button?.dispatchEvent(
      new MouseEvent('mousedown', { bubbles: true, cancelable: true, detail: 2 }),
    );
  click(first, { after: 1000 });
  expect([press(first), press(second)]).toEqual([true, false]);
});
