import { useState } from 'react';

/**
 * What the screen in front shows, for the alert preview cards: a selector of its load state, its
 * items or a selector of them, and the function that loads them.
 */
export type AlertCreationEnvironment = {
  loadStateSelector?: (...args: never[]) => unknown;
  dataSelector?: (...args: never[]) => unknown;
  data?: readonly unknown[];
  loader?: (...args: never[]) => unknown;
};

export type AlertsSlot = {
  setEnvironment: (environment: AlertCreationEnvironment) => void;
  getEnvironment: () => AlertCreationEnvironment;
};

const nothing = () => undefined;

function createEnvironmentHolder(): AlertsSlot {
  let held: AlertCreationEnvironment = {
    loadStateSelector: nothing,
    dataSelector: nothing,
    loader: nothing,
  };
  return {
    setEnvironment({ data, dataSelector, loadStateSelector = nothing, loader }) {
      held = data
        ? { loadStateSelector, dataSelector: nothing, data, loader }
        : { loadStateSelector, dataSelector, loader };
    },
    getEnvironment: () => held,
  };
}

export const alertsSlot = {
  getDefaultParams: (): AlertsSlot => ({
    ...createEnvironmentHolder(),
    setEnvironment: () => {},
  }),
  /** Kept outside the render state, so that storing an environment redraws nothing. */
  useContextParams(): AlertsSlot {
    const [holder] = useState(createEnvironmentHolder);
    return holder;
  },
};
