import { NavigationRouteContext } from '@react-navigation/native';
import { createContext, use, useEffect } from 'react';

import { setUnsaved } from '@/hub/unsavedScreens';

import { useAskedRemoval } from '../useAskedRemoval';

/** The overlay around a component, as its host knows it. */
export const ShowingContext = createContext<symbol | undefined>(undefined);

const unchanged = new Set<symbol>();

/** Whether the form in this overlay shows only what is stored anyway. */
export const isUnchangedForm = (showing: symbol) => unchanged.has(showing);

/**
 * For a form or a chart that can tell whether the user would lose something with it. Its screen then
 * stays open while he looks at another tab, and he is asked before it closes. A sheet that does not
 * tell counts as unsaved.
 */
export function useUnsavedWork(isUnsaved: boolean) {
  const sheet = use(ShowingContext);
  const screen = use(NavigationRouteContext)?.key;
  useAskedRemoval(isUnsaved && !sheet);

  useEffect(() => {
    if (isUnsaved === Boolean(sheet)) return undefined;
    if (sheet) {
      unchanged.add(sheet);
      return () => void unchanged.delete(sheet);
    }
    const work = {};
    setUnsaved(work, screen);
    return () => setUnsaved(work);
  }, [isUnsaved, screen, sheet]);
}
