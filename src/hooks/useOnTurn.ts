import { useEffect, useEffectEvent, useRef } from 'react';
import { useWindowDimensions } from 'react-native';

/** Tells when the window gets another width, which leaves what was placed in it where it was. */
export function useOnTurn(onTurn: () => void) {
  const { width } = useWindowDimensions();
  const known = useRef(width);
  const tell = useEffectEvent(onTurn);
  useEffect(() => {
    if (known.current === width) return;
    known.current = width;
    tell();
  }, [width]);
}
