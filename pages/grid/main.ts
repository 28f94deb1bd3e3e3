import type { GridPageFunctions, GridPageSettings } from '@/components/grid/gridPageTypes';
import { dark, light } from '@/theme/palettes';

import { post, receive } from '../bridge';
import { createGrid } from './grid';

declare global {
  interface Window {
    // The app puts it there before the page's own scripts run.
    gridPage: GridPageSettings;
  }
}

const palettes = { dark, light };

receive<Pick<GridPageFunctions, 'init'>>({
  init(params) {
    document.documentElement.lang = window.gridPage.language;
    const { style } = document.documentElement;
    style.colorScheme = params.theme;
    for (const [name, color] of Object.entries(palettes[params.theme])) {
      if (typeof color === 'string') style.setProperty(`--${name}`, color);
    }
    receive(createGrid(window.gridPage, params, post));
    post({ type: 'onGridReady' });
  },
});
