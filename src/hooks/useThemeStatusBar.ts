import { useEffect } from 'react';
import { useSelector } from 'react-redux';

import { setStatusBarStyle } from '@/platform/drawing/statusBar';
import { watch } from '@/services/watch/watch';
import { getUseDarkMode } from '@/store/settings/selectors';

import { useThemeName } from './useThemeName';

/** Keeps the device's status bar readable, and the companion watch in the theme of the app. */
export function useThemeStatusBar(isSentToWatch: boolean) {
  const themeName = useThemeName();
  const isChosen = typeof useSelector(getUseDarkMode) === 'boolean';

  useEffect(() => setStatusBarStyle(themeName === 'dark' ? 'light' : 'dark', true), [themeName]);

  useEffect(() => {
    if (!isSentToWatch) return;
    // A watch that cannot be reached now asks for the theme when it is back.
    watch.sendDarkMode({ mode: isChosen ? themeName : 'system' }).catch(() => {});
  }, [isChosen, isSentToWatch, themeName]);
}
