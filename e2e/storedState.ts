import { LanguageOptions } from '@/i18n/languageOptions';

import type { App } from './harness';

/** Changes the app's stored data while it is closed, and starts it again. */
export async function changeStorage(
  { page, address }: App,
  database: string,
  items: Record<string, unknown>,
) {
  await page.goto(`${address}/control/events`);
  await page.evaluate(`new Promise((resolve) => {
    indexedDB.open(${JSON.stringify(database)}).onsuccess = ({ target: { result } }) => {
      const [name] = result.objectStoreNames;
      const transaction = result.transaction(name, 'readwrite');
      for (const [key, value] of Object.entries(${JSON.stringify(items)})) transaction.objectStore(name).put(value, key);
      transaction.oncomplete = () => resolve(result.close());
    };
  })`);
  await page.goto(address);
}

const languages = { spanish: LanguageOptions.Spanish, chinese: LanguageOptions.Chinese };

export type StoredLanguage = keyof typeof languages;

/** Restarts the app with another language. */
export async function startInLanguage(app: App, language: StoredLanguage) {
  // By now the app has created its storage.
  await app.page.getByTestId('email-input').waitFor();
  await changeStorage(app, 'tavrin', {
    root: ['settings', '_persist'],
    'root/settings': { language: languages[language] },
    'root/_persist': { version: 0 },
  });
}
