import { createContext } from 'react';

import { accessibilitySlot } from './accessibilitySlot';
import { alertsSlot } from './alertsSlot';
import { loaderSlot } from './loaderSlot';
import { orientationSlot } from './orientationSlot';
import { tabletSlot } from './tabletSlot';

/** What any component can read without being handed it: one record of five slots. */
export const GlobalContext = createContext({
  loader: loaderSlot.getDefaultParams(),
  orientation: orientationSlot.getDefaultParams(),
  alerts: alertsSlot.getDefaultParams(),
  tablet: tabletSlot.getDefaultParams(),
  accessibility: accessibilitySlot.getDefaultParams(),
});

/** The live value, held by the component at the root of the app. */
export function useGlobalContextValue() {
  const loader = loaderSlot.useContextParams();
  const orientation = orientationSlot.useContextParams();
  const alerts = alertsSlot.useContextParams();
  const tablet = tabletSlot.useContextParams();
  const accessibility = accessibilitySlot.useContextParams();
  return { loader, orientation, alerts, tablet, accessibility };
}
