import { configureStore } from '@reduxjs/toolkit';
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { useSystemColorScheme } from '@/platform/device/device';
import { settingsReducer, switchTheme } from '@/store/settings/slice';
import { ColorSchemeProvider } from '@/theme/ColorSchemeProvider';
import { ForceThemeContext } from '@/theme/ForceThemeContext';

import { ThemeNameProvider } from './context/ThemeNameProvider';
import { useThemeName } from './useThemeName';

jest.mock('@/platform/device/device', () => ({
  ...jest.requireActual('@/platform/device/device'),
  useSystemColorScheme: jest.fn(),
}));

test.each([
  // The user's choice, the device's appearance, the theme of the subtree, the theme in force
  [undefined, 'dark', null, 'dark'],
  [undefined, 'light', null, 'light'],
  [false, 'dark', null, 'light'],
  [true, 'light', null, 'dark'],
  [true, 'dark', 'light', 'light'],
  [undefined, 'light', 'dark', 'dark'],
] as const)('choice %s on a %s device inside %s: %s', (choice, device, forced, expected) => {
  jest.mocked(useSystemColorScheme).mockReturnValue(device);
  const store = configureStore({ reducer: { settings: settingsReducer } });
  store.dispatch(switchTheme(choice));

  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <ColorSchemeProvider>
        <ThemeNameProvider>
          <ForceThemeContext value={forced}>{children}</ForceThemeContext>
        </ThemeNameProvider>
      </ColorSchemeProvider>
    </Provider>
  );
  expect(renderHook(useThemeName, { wrapper }).result.current).toBe(expected);
});
