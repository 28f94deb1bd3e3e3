import { useEffect, useRef, useState } from 'react';
import { useWindowDimensions, type View } from 'react-native';

const LOOK_MS = 1000;

/** Whether any part of a view is on the screen, and not scrolled out of it. */
export function useInSight() {
  const ref = useRef<View>(null);
  const [isInSight, setIsInSight] = useState(true);
  const screen = useWindowDimensions();

  useEffect(() => {
    const look = () =>
      ref.current?.measureInWindow((left, top, width, height) =>
        setIsInSight(
          left < screen.width && left + width > 0 && top < screen.height && top + height > 0,
        ),
      );
    const timer = setInterval(look, LOOK_MS);
    return () => clearInterval(timer);
  }, [screen.width, screen.height]);

  return { ref, isInSight };
}
