import { useEffect } from 'react';

import { useLoaderContext } from './context/useLoaderContext';

/**
 * Shows the app-wide loader as the caller's flags say, and hides it when the caller unmounts: a
 * layer that catches every touch must not outlive its screen. Without arguments it only reads the
 * state.
 */
export function useLoader(isLoading?: boolean, isActivityIndicator = false) {
  const slot = useLoaderContext();
  const { setLoading, setIsActivityIndicator } = slot;

  useEffect(() => {
    if (isLoading === undefined) return;
    setLoading(isLoading);
    setIsActivityIndicator(isActivityIndicator);
  }, [isLoading, isActivityIndicator, setLoading, setIsActivityIndicator]);

  const isHolding = isLoading === true;
  useEffect(() => {
    if (!isHolding) return;
    return () => {
      setLoading(false);
      setIsActivityIndicator(false);
    };
  }, [isHolding, setLoading, setIsActivityIndicator]);

  return {
    setLoading,
    isLoading: isLoading ?? slot.isLoading,
    isActivityIndicator: slot.isActivityIndicator,
    setIsActivityIndicator,
  };
}
