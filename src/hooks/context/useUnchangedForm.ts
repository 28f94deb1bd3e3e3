import { createContext, use, useEffect } from 'react';

/** The overlay around a component, as its host knows it. */
export const ShowingContext = createContext<symbol | undefined>(undefined);

const unchanged = new Set<symbol>();

/** Whether the form in this overlay shows only what is stored anyway. */
export const isUnchangedForm = (showing: symbol) => unchanged.has(showing);

/**
 * For a form that can tell whether the user has changed anything. As long as he has not, nobody asks
 * him before it is closed behind a push or a link.
 */
export function useUnchangedForm(isUnchanged: boolean) {
  const showing = use(ShowingContext);
  useEffect(() => {
    if (!isUnchanged || !showing) return;
    unchanged.add(showing);
    return () => void unchanged.delete(showing);
  }, [isUnchanged, showing]);
}
