import { type PanGesture, State } from 'react-native-gesture-handler';

import type { Element } from './nativeTree';

export function findAround(element: Element, isWanted: (view: Element) => unknown): Element {
  for (let view: Element | null = element; view; view = view.parent)
    if (isWanted(view)) return view;
  throw new Error('Nothing around the element follows a finger');
}

/** The tabs around a row follow a finger after this many points. */
const TABS_BEGIN = 10;

/**
 * Drags the row around an element sideways, to the left by a negative way. Returns whether the row
 * follows the finger; otherwise the tabs around it do.
 */
export function swipeRow(element: Element, way: number): boolean {
  const { gesture } = findAround(
    element,
    ({ props }) => props.gesture?.handlerName === 'PanGestureHandler',
  ).props;
  const { config, handlers } = gesture as PanGesture;
  const { activeOffsetXStart = 0, activeOffsetXEnd = 0 } = config as Record<string, number>;
  if ((way < 0 ? -activeOffsetXStart : activeOffsetXEnd) >= TABS_BEGIN) return false;

  const event = { translationX: way, velocityX: 0 } as never;
  handlers.onStart?.(event);
  handlers.onUpdate?.(event);
  handlers.onEnd?.(event, true);
  handlers.onFinalize?.(event, true);
  return true;
}

/** Moves a screen away, as iPhones allow with a finger. `root` is the whole app. */
export function swipeScreenAway(root: Element) {
  const cards = root.findAll(({ props }) => props.enabled && props.hitSlop && props.onGestureEvent);
  const card = cards.at(-1);
  if (!card) throw new Error('No screen follows a finger');
  const tell = (state: number, way: number) => {
    const moved = { translationX: way, velocityX: way, translationY: way, velocityY: way };
    card.props.onHandlerStateChange({ nativeEvent: { state, ...moved } });
  };
  tell(State.ACTIVE, 0);
  tell(State.END, 2 * HEIGHT);
}

/** What React Native tells of a single finger. */
function createTouch(y: number, before: number, time: number) {
  const place = { currentPageX: 0, currentPageY: y, previousPageX: 0, previousPageY: before };
  return {
    nativeEvent: { touches: [{}], pageX: 0, pageY: y, timestamp: time },
    touchHistory: {
      numberActiveTouches: 1,
      indexOfSingleActiveTouch: 0,
      mostRecentTimeStamp: time,
      touchBank: [{ ...place, touchActive: true, currentTimeStamp: time }],
    },
  };
}

/** The height of a list for `holdAtEdge`. */
const HEIGHT = 400;

/** Lifts a row by its handle, and holds it at the lower edge of its list. */
export function holdAtEdge(handle: Element) {
  const list = findAround(
    handle,
    ({ instance, props }) => instance?.measureInWindow && props.onMoveShouldSetResponderCapture,
  );
  const [scroller] = list.findAll(({ instance }) => instance?.scrollTo);
  if (!scroller) throw new Error('The list does not scroll');

  // There is no layout here, and nothing scrolls by itself.
  let offset = 0;
  list.instance.measureInWindow = (tell: (...box: number[]) => void) => tell(0, 0, 390, HEIGHT);
  scroller.instance.scrollTo = ({ y }: { y: number }) => {
    offset = y;
    const contentSize = { width: 390, height: 2 * HEIGHT };
    const layoutMeasurement = { width: 390, height: HEIGHT };
    const nativeEvent = { contentOffset: { x: 0, y }, contentSize, layoutMeasurement };
    scroller.props.onScroll({ nativeEvent, timeStamp: Date.now() });
  };

  findAround(handle, ({ props }) => props.onLongPress).props.onLongPress();
  const { props } = list;
  props.onStartShouldSetResponderCapture(createTouch(HEIGHT - 3, HEIGHT - 3, 1));
  const begin = createTouch(HEIGHT - 2, HEIGHT - 3, 2);
  if (!props.onMoveShouldSetResponderCapture(begin)) throw new Error('The row was not lifted');
  props.onResponderGrant(begin);
  props.onResponderMove(createTouch(HEIGHT - 1, HEIGHT - 2, 3));
  return {
    getOffset: () => offset,
    drop: () => props.onResponderRelease(createTouch(HEIGHT - 1, HEIGHT - 1, 4)),
  };
}
