import { useRef } from 'react';
import { useWindowDimensions } from 'react-native';
import { State, type TapGestureHandlerStateChangeEvent } from 'react-native-gesture-handler';

const PATTERN = ['up-left', 'up-right', 'up-left', 'up-right', 'up-left'];

type Tap = { absoluteX: number; absoluteY: number };
type Size = { width: number; height: number };

/** The quarter of the window in which the tap lies. */
const getRegion = ({ absoluteX, absoluteY }: Tap, { width, height }: Size) =>
  `${absoluteY < height / 2 ? 'up' : 'down'}-${absoluteX < width / 2 ? 'left' : 'right'}`;

/** A handler of tap states that calls `onMatch` after the secret sequence of taps. */
export function useTapPattern(onMatch: () => void) {
  const size = useWindowDimensions();
  const position = useRef(0);

  return ({ nativeEvent }: TapGestureHandlerStateChangeEvent) => {
    if (nativeEvent.state !== State.END) return;

    const isExpected = getRegion(nativeEvent, size) === PATTERN[position.current];
    position.current = isExpected ? (position.current + 1) % PATTERN.length : 0;
    if (isExpected && position.current === 0) onMatch();
  };
}
