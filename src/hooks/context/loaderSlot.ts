import { useState } from 'react';

export type LoaderSlot = {
  isLoading: boolean;
  setLoading: (isLoading: boolean) => void;
  /** The lighter form: an indicator over the screen that lets touches through. */
  isActivityIndicator: boolean;
  setIsActivityIndicator: (isActivityIndicator: boolean) => void;
};

function useLoaderState(): LoaderSlot {
  const [isLoading, setLoading] = useState(false);
  const [isActivityIndicator, setIsActivityIndicator] = useState(false);
  return { isLoading, setLoading, isActivityIndicator, setIsActivityIndicator };
}

export const loaderSlot = {
  getDefaultParams: (): LoaderSlot => ({
    isLoading: false,
    setLoading: () => {},
    isActivityIndicator: false,
    setIsActivityIndicator: () => {},
  }),
  useContextParams: useLoaderState,
};
