import type { GridPageFunctions, GridPageSettings } from '@/components/grid/gridPageTypes';
import { dark, light } from '@/theme/palettes';

import { post, receive } from '../bridge';
import { createGrid } from './grid';

declare global {
  interface Window {
    // Set by the app before the page's own scripts run.
    gridPage: GridPageSettings;
  }
}

const palettes = { dark, light };

const setTheme: GridPageFunctions['setTheme'] = (theme) => {
  const { style } = document.documentElement;
  style.colorScheme = theme;
  for (const [name, color] of Object.entries(palettes[theme])) {
    if (typeof color === 'string') style.setProperty(`--${name}`, color);
  }
};

receive<Pick<GridPageFunctions, 'init' | 'setTheme'>>({
  setTheme,
  init(params) {
    document.documentElement.lang = window.gridPage.language;
    setTheme(params.theme);
    receive(createGrid(window.gridPage, params, post));
    post({ type: 'onGridReady' });
  },
});
