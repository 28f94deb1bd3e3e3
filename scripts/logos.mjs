// Draws the pictures of the app's logo, its icons and its splash screen from the sources in
// assets/logo. Run it after changing them: node scripts/logos.mjs
import { readFile, writeFile } from 'node:fs/promises';

import { chromium } from 'playwright-core';

import { findChromium } from './lib/install.mjs';

const IMAGES = new URL('../assets/images/', import.meta.url);
const source = (name) => readFile(new URL(`../assets/logo/${name}.svg`, import.meta.url), 'utf8');
const emblem = await source('emblem');
const wordmark = await source('wordmark');

const themes = {
  light: { accent: '#d6002a', text: '#151a21' },
  dark: { accent: '#e01b40', text: '#ffffff' },
};
const BRAND = themes.light.accent;

const picture = (svg, color, height) =>
  `<div style="height:${height}px;color:${color}">${svg}</div>`;
/** The emblem without its tile, for systems that give icons a shape of their own. */
const bareEmblem = emblem.replace(/<rect[^>]*>/, '');

const pictures = Object.entries(themes).flatMap(([theme, { accent, text }]) => [
  {
    name: `logo-for-${theme}-mode`,
    size: [160, 120],
    content: `<div class="stack">${picture(emblem, accent, 76)}${picture(wordmark, text, 24)}</div>`,
  },
  {
    name: `logo-for-${theme}-mode2`,
    size: [168, 40],
    content: picture(emblem, accent, 36) + picture(wordmark, text, 23),
  },
  {
    name: `new-logo-for-${theme}-mode`,
    // On a tablet's splash screen it takes most of the width.
    size: [920, 200],
    scales: [1, 2],
    content: picture(wordmark, text, 192),
  },
]);

const icons = [
  { name: 'icon', size: [1024, 1024], content: picture(bareEmblem, '', 1024), ground: BRAND },
  { name: 'adaptive-icon', size: [1024, 1024], content: picture(bareEmblem, '', 720) },
  // Android uses only its shape, in the colour set in app.json.
  { name: 'notification-icon', size: [96, 96], content: picture(bareEmblem, '', 120) },
  { name: 'splash', size: [512, 512], content: picture(emblem, BRAND, 512) },
  { name: 'favicon', size: [48, 48], content: picture(emblem, BRAND, 48) },
];

const browser = await chromium.launch({ executablePath: await findChromium() });

async function draw({ name, size: [width, height], content, ground = 'transparent' }, scale) {
  const page = await browser.newPage({ viewport: { width, height }, deviceScaleFactor: scale });
  await page.setContent(`<style>
    body { margin: 0; height: 100vh; display: flex; align-items: center; justify-content: center;
      gap: 11px; background: ${ground} }
    .stack { display: flex; flex-direction: column; align-items: center; gap: 18px }
    svg { display: block; height: 100% }
  </style>${content}`);
  const file = scale === 1 ? `${name}.png` : `${name}@${scale}x.png`;
  await writeFile(new URL(file, IMAGES), await page.screenshot({ omitBackground: true }));
  await page.close();
}

for (const each of pictures) {
  for (const scale of each.scales ?? [1, 2, 3]) await draw(each, scale);
}
for (const icon of icons) await draw(icon, 1);
await browser.close();
