import { createContext, type PropsWithChildren } from 'react';

import { accessibilitySlot } from './accessibilitySlot';
import { alertsSlot } from './alertsSlot';
import { loaderSlot } from './loaderSlot';
import { orientationSlot } from './orientationSlot';
import { tabletSlot } from './tabletSlot';

/**
 * Each slot is a context of its own, so that a change of the loader redraws only what shows the
 * loader.
 */
export const slotContexts = {
  loader: createContext(loaderSlot.getDefaultParams()),
  orientation: createContext(orientationSlot.getDefaultParams()),
  alerts: createContext(alertsSlot.getDefaultParams()),
  tablet: createContext(tabletSlot.getDefaultParams()),
  accessibility: createContext(accessibilitySlot.getDefaultParams()),
};

/** The live value, held by the component at the root of the app. */
export function useGlobalContextValue() {
  const loader = loaderSlot.useContextParams();
  const orientation = orientationSlot.useContextParams();
  const alerts = alertsSlot.useContextParams();
  const tablet = tabletSlot.useContextParams();
  const accessibility = accessibilitySlot.useContextParams();
  return { loader, orientation, alerts, tablet, accessibility };
}

type GlobalContextProps = PropsWithChildren<{ value: ReturnType<typeof useGlobalContextValue> }>;

/** Values that any component can read without getting them as props: one record of five slots. */
export function GlobalContext({ value, children }: GlobalContextProps) {
  return (
    <slotContexts.tablet value={value.tablet}>
      <slotContexts.orientation value={value.orientation}>
        <slotContexts.accessibility value={value.accessibility}>
          <slotContexts.alerts value={value.alerts}>
            <slotContexts.loader value={value.loader}>{children}</slotContexts.loader>
          </slotContexts.alerts>
        </slotContexts.accessibility>
      </slotContexts.orientation>
    </slotContexts.tablet>
  );
}
