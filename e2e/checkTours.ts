import assert from 'node:assert/strict';
import { describe, test } from 'node:test';
import type { Page } from 'playwright-core';

import { assertAccessible, findMuteStops } from './accessibility';
import { collectFaults, findStrayTexts } from './faults';
import { withApp } from './harness';
import { findOpen } from './openScreens';
import { startInLanguage, type StoredLanguage } from './storedState';
import { tabletTours, tours } from './tours';

type Reader = { email: string; language?: StoredLanguage };

/** Fails if it finds a fault at this stop of a tour. */
type Check = (page: Page, stop: string) => Promise<void>;

/**
 * Makes a test of each tour. At every screen, axe looks for faults, and Tab moves through all
 * elements. Returns the names of the screens and overlays that the tours open, and the tours that
 * have not come to their end.
 */
export function checkTours(
  colorScheme: 'light' | 'dark',
  { email, language }: Reader,
  checkMore?: Check,
) {
  const opened = new Set<string>();
  const unfinished = new Set(Object.keys({ ...tours, ...tabletTours }));
  describe(`${email} finds nothing amiss`, { concurrency: 4 }, () => {
    for (const [name, screens] of Object.entries({ ...tours, ...tabletTours })) {
      test(`in ${name}, ${colorScheme}`, () =>
        withApp({ colorScheme, size: name in tabletTours ? 'tablet' : 'phone' }, async (app) => {
          const { page } = app;
          const faults = collectFaults(page);
          if (language) await startInLanguage(app, language);
          for (const [screen, ...steps] of screens) {
            for (const step of steps) await step(page, email);
            for (const open of await findOpen(page)) opened.add(open);
            await assertAccessible(page, screen);
            const found = [faults, await findStrayTexts(page), await findMuteStops(page)];
            assert.deepEqual({ [screen]: found }, { [screen]: [[], [], []] });
            await checkMore?.(page, `${name}, ${screen}`);
          }
          unfinished.delete(name);
        }));
    }
  });
  return { opened, unfinished };
}
