import type { Frame, Page } from 'playwright-core';

import * as names from '@/hub/names';
import { en } from '@/i18n/en';

/**
 * Collects uncaught errors, and those that an error boundary or the effects have caught and
 * reported.
 */
export function collectFaults(page: Page) {
  const faults: string[] = [];
  page.on('pageerror', ({ message }) => faults.push(message));
  page.on('request', (request) => {
    const body = request.url().endsWith('/vendor/reports') && request.postData();
    if (body && body.includes('Fault in')) faults.push(body);
  });
  return faults;
}

/** Names that are shown if a text is missing: its key, or the name of a tab or route. */
const rawNames = new Set([
  ...Object.keys(en),
  ...Object.values<Record<string, string>>(names)
    .flatMap(Object.values)
    .filter((name) => name.includes('/')),
]);
const missingValue = /\bundefined\b|\bNaN\b|\[object |Invalid Date|\{\{|%\{/;

/** All texts of a page, including those for screen readers. */
function readTexts() {
  const texts: string[] = [];
  const nodes = document.createTreeWalker(document.body ?? document);
  for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
    if (node instanceof Element) {
      for (const { name, value } of node.attributes) {
        if (/^(aria-label|aria-valuetext|aria-description|placeholder|title|alt)$/.test(name))
          texts.push(value.trim());
      }
    } else if (!node.parentElement?.matches('script, style')) {
      texts.push(node.textContent?.trim() ?? '');
    }
  }
  return texts;
}

async function readFrame(frame: Frame): Promise<string[]> {
  try {
    return await frame.evaluate(readTexts);
  } catch (error) {
    // The frame was removed with its screen.
    if (frame.isDetached()) return [];
    // The frame's page was still loading.
    if (String(error).includes('context was destroyed')) return readFrame(frame);
    throw error;
  }
}

/** Finds texts that are not meant for readers, such as keys and "undefined". */
export async function findStrayTexts(page: Page) {
  const texts = await Promise.all(page.frames().map(readFrame));
  return texts.flat().filter((text) => missingValue.test(text) || rawNames.has(text));
}
