import { isHiddenFromAccessibility, screen } from '@testing-library/react-native/pure';
import { Dimensions, StyleSheet } from 'react-native';

export type Element = ReturnType<typeof screen.getByTestId>;

const isNative = (element: Element) => typeof element.type === 'string';

function describe(element: Element): string {
  let named: Element | null = element;
  while (named && !named.props.testID) named = named.parent;
  return `<${String(element.type)}> at "${named?.props.testID ?? 'the root'}"`;
}

/**
 * Finds elements that would crash the app on a phone, although a browser and the test renderer
 * accept them.
 */
export function findCrashes(element = screen.UNSAFE_root, view = element): string[] {
  const parent = isNative(element) ? element : view;
  const listeners = Object.entries(isNative(element) ? element.props : {})
    .filter(([name, value]) => /^on[A-Z]/.test(name) && value && typeof value === 'object')
    .map(([name]) => `${name} of ${describe(element)} is an object: only Animated views take one`);
  const children = element.children.flatMap((child: Element | string) => {
    if (typeof child !== 'string') return findCrashes(child, parent);
    const isText = child === '' || /Text|TSpan/.test(String(parent.type));
    return isText ? [] : [`"${child}" stands outside <Text>, in ${describe(parent)}`];
  });
  return [...listeners, ...children];
}

/**
 * Whether an element is not covered by a sheet or a screen. Parts of a row with one label for
 * screen readers are hidden from these only, so they count as visible.
 */
export function isInFront(element: Element): boolean {
  let speaker = element;
  for (let view: Element | null = element; view; view = view.parent) {
    if (!isNative(view)) continue;
    if (StyleSheet.flatten(view.props.style)?.display === 'none') return false;
    if (view.props.accessible) speaker = view;
  }
  return !isHiddenFromAccessibility(speaker);
}

/**
 * Whether a touch reaches a handler. A notice, for example, lets touches pass while it slides in.
 */
export function answersPress(element: Element): boolean {
  let answers = false;
  for (let view: Element | null = element; view; view = view.parent) {
    const { onPress, pointerEvents, style } = view.props;
    const touches = isNative(view) && (StyleSheet.flatten(style)?.pointerEvents ?? pointerEvents);
    if (touches === 'none') answers = false;
    else if (onPress) answers = true;
  }
  return answers;
}

/** Whether a view around the element takes a touch for itself before the element gets it. */
export function isTakenAbove(element: Element, touch: object): boolean {
  for (let view: Element | null = element; view; view = view.parent)
    if (isNative(view) && view.props.onStartShouldSetResponderCapture?.(touch)) return true;
  return false;
}

const measured = new WeakSet<Element>();

/**
 * There is no layout here, so views that measure themselves get the size in their style, or a
 * plausible one.
 */
export function measureNewViews() {
  const window = Dimensions.get('window');
  const asking = screen.UNSAFE_root.findAll(
    (view: Element) => isNative(view) && view.props.onLayout,
  );
  for (const view of asking) {
    if (measured.has(view)) continue;
    measured.add(view);
    const { width, height, flex, flexGrow } = StyleSheet.flatten(view.props.style) ?? {};
    const isFilling = flex || flexGrow || /ScrollView/.test(String(view.type));
    const layout = {
      x: 0,
      y: 0,
      width: typeof width === 'number' ? width : window.width,
      height: typeof height === 'number' ? height : isFilling ? window.height : 100,
    };
    view.props.onLayout({ nativeEvent: { layout }, persist() {} });
  }
}
