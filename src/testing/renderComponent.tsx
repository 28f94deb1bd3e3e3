import { render } from '@testing-library/react-native';
import type { PropsWithChildren, ReactElement } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { GlobalContext, useGlobalContextValue } from '@/hooks/context/GlobalContext';
import type { SliceName } from '@/store/slices';

import { createTestStore } from './createTestStore';

const phone = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

function Contexts({ children }: PropsWithChildren) {
  return (
    <SafeAreaProvider initialMetrics={phone}>
      <GlobalContext value={useGlobalContextValue()}>{children}</GlobalContext>
    </SafeAreaProvider>
  );
}

/** Draws a component with the store and the contexts that every part reads. */
export function renderComponent<Name extends SliceName = never>(
  element: ReactElement,
  options?: Parameters<typeof createTestStore<Name>>[0],
) {
  const { store, actions } = createTestStore(options);
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <Contexts>{children}</Contexts>
    </Provider>
  );
  return { store, actions, ...render(element, { wrapper }) };
}
