import { act, type ComponentType, createRef, type PropsWithChildren, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { StyleSheet, Text as PackageText, View as PackageView } from 'react-native';

import Text from './Text.web';
import View from './View.web';

Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: true });

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginHorizontal: 4, paddingTop: 2 },
  wide: { width: 40, opacity: 0.5 },
});

/** The HTML of an element, regardless of the order of its attributes. */
function read({ tagName, attributes, childNodes }: Element): unknown {
  const values = [...attributes].map(({ name, value }) => [
    name,
    name === 'class' ? value.split(' ').sort() : value,
  ]);
  const children = [...childNodes].map((node) =>
    node instanceof Element ? read(node) : node.textContent,
  );
  return { tagName, attributes: Object.fromEntries(values), children };
}

function draw(element: ReactNode) {
  const place = document.createElement('div');
  act(() => createRoot(place).render(element));
  return read(place);
}

type Drawn = ComponentType<PropsWithChildren>;

const onEvent = () => undefined;

const cases: Record<string, object> = {
  'no properties': {},
  styles: {
    style: [styles.row, [undefined, styles.wide], { width: 10, transform: [{ scale: 2 }] }],
  },
  names: { testID: 'row', nativeID: 'first', accessibilityLabel: 'Row', 'aria-label': 'First row' },
  'what a page has no name for': { accessible: true, accessibilityHint: 'tap', collapsable: false },
  states: { accessibilityRole: 'checkbox', 'aria-checked': false, 'aria-hidden': false },
  'a button': { accessibilityRole: 'button', 'aria-disabled': true, onClick: onEvent },
  'a link out of the Tab order': { role: 'link', focusable: false },
  'a heading': { role: 'heading', 'aria-level': 2 },
  'a role of phones': { accessibilityRole: 'text', accessibilityLiveRegion: 'none' },
  'other elements': { accessibilityLabelledBy: ['a', 'b'], accessibilityColumnCount: 3 },
  data: { dataSet: { rowIndex: 1 }, tabIndex: -1 },
  'not disabled, written from right to left': { 'aria-disabled': false, dir: 'rtl' },
  touches: { pointerEvents: 'box-none', style: styles.row },
  'one line': { numberOfLines: 1, selectable: false },
  'three lines': { numberOfLines: 3, onPress: onEvent, style: styles.wide },
};

test.each(Object.entries(cases))(
  'an element is drawn as its package does it: %s',
  (_name, props) => {
    const drawAll = (OwnView: Drawn, OwnText: Drawn) => [
      <OwnView key="view" {...props} />,
      <OwnText key="text" {...props}>
        Brent
      </OwnText>,
      <OwnText key="nested">
        Brent <OwnText {...props}>up</OwnText>
        <OwnView {...props} />
      </OwnText>,
    ];
    const drawn = drawAll(View, Text).map(draw);
    expect(drawn).toEqual(drawAll(PackageView, PackageText).map(draw));
  },
);

test('an element that becomes a link keeps its reference, its measurements and its touches', async () => {
  const observed = new Set<Element>();
  let report: (entries: { target: Element | null }[]) => void = () => undefined;
  class Sizes {
    constructor(callback: typeof report) {
      report = callback;
    }
    observe = (node: Element) => observed.add(node);
    unobserve = (node: Element) => observed.delete(node);
  }
  Object.assign(globalThis, { ResizeObserver: Sizes });
  const grant = jest.fn();
  const measure = jest.fn();
  const ref = createRef<HTMLElement>();
  const place = document.createElement('div');
  document.body.append(place);
  const root = createRoot(place);

  for (const href of [undefined, '/prices']) {
    const touches = { onStartShouldSetResponder: () => true, onResponderGrant: grant };
    act(() => root.render(<View ref={ref} href={href} onLayout={measure} {...touches} />));
    const element = place.firstElementChild;
    expect(ref.current).toBe(element);
    expect([...observed]).toEqual([element]);
    Object.defineProperties(place, { clientTop: { value: 1 }, scrollTop: { value: 2 } });
    Object.defineProperties(element, {
      offsetParent: { value: place },
      offsetTop: { value: 4 },
      offsetHeight: { value: 20 },
    });
    await act(async () => report([{ target: element }]));
    const layout = { x: 0, y: 3, width: 0, height: 20 };
    expect(measure).toHaveBeenLastCalledWith(
      expect.objectContaining({ nativeEvent: { layout, target: element } }),
    );
    grant.mockClear();
    element?.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, buttons: 1 }));
    expect(grant).toHaveBeenCalledTimes(1);
    element?.dispatchEvent(new MouseEvent('mouseup', { bubbles: true }));
  }
});
