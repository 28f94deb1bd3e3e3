import { useEffect, useRef } from 'react';

/**
 * Tells slow work whether the form that began it is still open. If the user has closed it
 * meanwhile, another overlay may be there, which the end of the work must not close.
 */
export function useIsOpen() {
  const isOpen = useRef(false);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);
  return isOpen;
}
