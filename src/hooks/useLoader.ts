import { useEffect } from 'react';

import { useLoaderContext } from './context/useLoaderContext';

/**
 * Keeps the app-wide loader in step with the caller's flags and lets go of it when the caller goes
 * away: a layer that catches every touch must not outlive the screen that asked for it.
 * Without arguments it only reads.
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
