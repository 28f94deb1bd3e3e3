import { createContext, type PropsWithChildren, useContext } from 'react';

import { getSystemColorScheme, useSystemColorScheme } from '@/platform/device/device';

const ColorSchemeContext = createContext(getSystemColorScheme());

/** Asks the device for its appearance once for the whole app. */
export function ColorSchemeProvider({ children }: PropsWithChildren) {
  const scheme = useSystemColorScheme();
  return <ColorSchemeContext value={scheme}>{children}</ColorSchemeContext>;
}

/** The device's appearance, "dark" or "light". */
export const useColorSchemeContext = () => useContext(ColorSchemeContext);
