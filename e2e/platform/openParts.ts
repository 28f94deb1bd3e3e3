import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'esbuild';
import { chromium, type Browser } from 'playwright-core';

import { startService } from '../../service/startService';
import type { Parts } from './parts';

declare global {
  interface Window {
    parts: Parts;
  }
}

const document = `<!doctype html><meta charset="utf-8"><title>Parts</title>
<style>body { margin: 0 }</style><body>
<script>
  // The journeys' compiler adds calls of __name to functions, so the page needs one.
  const __name = (value) => value;
</script>
<script src="/parts.js"></script>`;

/** Bundles the browser's part of the platform layer for a page without the rest of the app. */
async function bundleParts(folder: string) {
  await build({
    entryPoints: [join(__dirname, 'parts.tsx')],
    outfile: join(folder, 'parts.js'),
    bundle: true,
    format: 'iife',
    jsx: 'automatic',
    alias: { 'react-native': 'react-native-web' },
    resolveExtensions: ['.web.tsx', '.web.ts', '.tsx', '.ts', '.web.js', '.js', '.json'],
    mainFields: ['browser', 'module', 'main'],
    loader: { '.js': 'jsx', '.png': 'dataurl', '.ttf': 'dataurl' },
    define: {
      __DEV__: 'false',
      global: 'globalThis',
      process: '{"env":{"NODE_ENV":"production"}}',
    },
    logLevel: 'error',
  });
  await writeFile(join(folder, 'index.html'), document);
}

/** Opens that page in a new browser, with a local service. */
export async function openParts() {
  const folder = await mkdtemp(join(tmpdir(), 'parts-'));
  await bundleParts(folder);
  const service = await startService({ dist: folder });
  const browser: Browser = await chromium.launch({ executablePath: process.env.CHROMIUM });

  return {
    address: service.address,
    async open() {
      const context = await browser.newContext({
        viewport: { width: 390, height: 844 },
        hasTouch: true,
        permissions: ['clipboard-read', 'clipboard-write'],
      });
      const page = await context.newPage();
      await page.goto(service.address);
      return page;
    },
    async close() {
      await browser.close();
      await service.close();
      await rm(folder, { recursive: true });
    },
  };
}
