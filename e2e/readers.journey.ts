/*
 * Signs in as two readers and walks each through the screens that the reader may open, in one
 * signed-in session. For each screen it waits for the content, then demands that no fault has been
 * collected and that no stray text is found. The table of readers decides the stored language and
 * the screens visited. One list of faults serves the whole walk, so a fault fails the first check
 * after it.
 */
import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';

import { collectFaults, findStrayTexts } from './faults';
import { closeBrowser, signIn, withApp } from './harness';
import { type Screen, screens, visitScreens } from './screens';
import { startInLanguage, type StoredLanguage } from './storedState';

after(closeBrowser);

const forNewsReaders = [
  'top news',
  'all news',
  'infographics',
  'news filters',
  'article',
  'spotlights',
  'found news',
  'subscriber notes',
  'menu',
];

type Reader = { language?: StoredLanguage; canOpen: (screen: Screen) => boolean };

/** Users other than those of the tours, with what their menus and links offer. */
const readers: Record<string, Reader> = {
  'news@example.com': { canOpen: ({ name }) => forNewsReaders.includes(name) },
  'china@example.com': { language: 'chinese', canOpen: ({ name }) => name !== 'chat disclaimer' },
};

describe('every screen shows its content and no stray text', { concurrency: 2 }, () => {
  for (const [email, { language, canOpen }] of Object.entries(readers)) {
    test(`to ${email}`, () =>
      withApp({}, async (app) => {
        const { page } = app;
        const faults = collectFaults(page);
        if (language) await startInLanguage(app, language);
        await signIn(page, email);
        await page.getByTestId('tab-button-menu').waitFor();
        for (const screen of screens.filter(canOpen)) {
          await visitScreens(page, [screen], ({ content }) => content(page));
          const found = [faults, await findStrayTexts(page)];
          // The name is a key on both sides, so a failed comparison shows which screen it was.
          assert.deepEqual({ [screen.name]: found }, { [screen.name]: [[], []] });
        }
      }));
  }
});
