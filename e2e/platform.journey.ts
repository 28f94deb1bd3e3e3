import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Page } from 'playwright-core';

import { openParts } from './platform/openParts';
import { eventually } from './waits';

let app: Awaited<ReturnType<typeof openParts>>;
before(async () => {
  app = await openParts();
});
after(() => app.close());

const getSeen = (page: Page) => page.evaluate(() => window.parts.seen);

test('an alert stays until a button is pressed', async () => {
  const page = await app.open();
  await page.evaluate(() => {
    const { see, showAlert, subscribeBackButton } = window.parts;
    subscribeBackButton(() => {
      see('back');
      return true;
    });
    showAlert('Sign out?', 'Unsaved <b>changes</b> are lost.', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Sign out', style: 'destructive', onPress: () => see('signed out') },
    ]);
  });
  const alert = page.getByRole('alertdialog', { name: 'Sign out?' });
  await alert.getByText('Unsaved <b>changes</b> are lost.').waitFor();
  await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  assert.ok(await alert.isVisible());

  await alert.getByRole('button', { name: 'Sign out' }).click();
  assert.equal(await alert.count(), 0);
  assert.deepEqual(await getSeen(page), ['signed out']);
});

test('a list is refreshed by a long pull at its top', async () => {
  const page = await app.open();
  await page.evaluate(() => window.parts.showList());
  const pull = async (distance: number) => {
    await page.mouse.move(200, 200);
    await page.mouse.down();
    await page.mouse.move(200, 200 + distance, { steps: 10 });
    await page.mouse.up();
  };
  const scroll = (top: number) =>
    page.getByTestId('list').evaluate((list, position) => {
      list.scrollTop = position;
    }, top);
  const count = async () => (await getSeen(page)).length;

  await pull(60);
  assert.equal(await count(), 0);
  await pull(200);
  assert.equal(await count(), 1);
  await page.getByRole('progressbar').waitFor({ state: 'detached' });

  await scroll(300);
  await pull(200);
  assert.equal(await count(), 1);

  // The same with a finger.
  await scroll(0);
  const touch = await page.context().newCDPSession(page);
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
    touch.send('Input.dispatchTouchEvent', {
      type,
      touchPoints: y === undefined ? [] : [{ x: 200, y }],
    });
  await send('touchStart', 200);
  for (let y = 210; y <= 400; y += 10) await send('touchMove', y);
  await send('touchEnd');
  await page.waitForFunction(() => window.parts.seen.length === 2);
});

test("the browser's back button and Escape go back in the app before they leave it", async () => {
  const page = await app.open();
  await page.evaluate(() => {
    let screens = 2;
    window.parts.subscribeBackButton(() => {
      window.parts.see('back');
      screens -= 1;
      return screens > 0;
    });
  });
  await page.mouse.click(5, 5);
  await page.keyboard.press('Escape');
  await page.waitForFunction(() => window.parts.seen.length > 0);
  assert.deepEqual(await getSeen(page), ['back']);

  const other = await app.open();
  await other.evaluate(() =>
    window.parts.subscribeBackButton(() => {
      window.parts.see('back');
      return true;
    }),
  );
  await other.mouse.click(5, 5);
  await other.goBack();
  await other.waitForFunction(() => window.parts.seen.length > 0);
  assert.ok(other.url().startsWith(app.address));

  await page.goBack();
  await page.waitForURL('about:blank');
});

test('what is stored outlives a reload, whole or not at all', async () => {
  const page = await app.open();
  await page.evaluate(() => window.parts.keyValueStore.setItems({ a: 1, b: { c: [1, 2] } }));

  // The page closes during a large write.
  await page.evaluate(() => {
    const big = Array.from({ length: 200_000 }, (_, index) => `${index}`);
    void window.parts.keyValueStore.setItems({ a: 2, b: big });
    location.reload();
  });
  await page.waitForLoadState('load');
  await page.waitForFunction(() => 'parts' in window);
  const [a, b] = await page.evaluate(async () => {
    const { getItem } = window.parts.keyValueStore;
    const second = await getItem('b');
    return [await getItem('a'), Array.isArray(second) ? second.length : second];
  });
  assert.deepEqual([a, b], a === 1 ? [1, { c: [1, 2] }] : [2, 200_000]);
});

test('credentials lie sealed in the browser, and a broken one is an error', async () => {
  const page = await app.open();
  assert.equal(await page.evaluate(() => window.parts.credentials.getCredentials('login')), null);
  await page.evaluate(() =>
    window.parts.credentials.setCredentials('login', { username: 'a@b.example', password: 'pass' }),
  );
  await page.reload();
  const read = () => page.evaluate(() => window.parts.credentials.getCredentials('login'));
  assert.deepEqual(await read(), { username: 'a@b.example', password: 'pass' });

  /** All data that scripts can read in the browser's databases, as one text. */
  const stored = await page.evaluate(async () => {
    const wait = <Result>(request: IDBRequest<Result>) =>
      new Promise<Result>((resolve, reject) => {
        request.addEventListener('success', () => resolve(request.result));
        request.addEventListener('error', () => reject(request.error));
      });
    const texts: string[] = [];
    for (const { name } of await indexedDB.databases()) {
      const database = await wait(indexedDB.open(name ?? ''));
      for (const store of database.objectStoreNames) {
        const values = await wait(database.transaction(store).objectStore(store).getAll());
        for (const value of values) {
          if (value instanceof CryptoKey) texts.push(value.extractable ? 'a readable key' : '');
          else texts.push(new TextDecoder('latin1').decode(value.data));
        }
      }
      database.close();
    }
    return texts.join();
  });
  assert.doesNotMatch(stored, /pass|a@b|readable/);

  await page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        const request = indexedDB.deleteDatabase('tavrin-credential-keys');
        request.addEventListener('success', () => resolve());
        request.addEventListener('blocked', () => resolve());
      }),
  );
  await page.reload();
  await assert.rejects(read);
});

test('a link is shared where the browser can, and copied where it cannot', async () => {
  const page = await app.open();
  const share = () =>
    page.evaluate(() =>
      window.parts.openShareSheet({ message: 'Brent', url: 'https://tavrin.example/#a' }),
    );
  const setShare = (failure?: string) =>
    page.evaluate((name) => {
      const answer = async () => {
        if (name) throw new DOMException('', name);
      };
      Object.defineProperty(navigator, 'share', { value: answer, configurable: true });
    }, failure);

  assert.equal(await share(), 'copied');
  const copied = await page.evaluate(() => navigator.clipboard.readText());
  assert.equal(copied, 'Brent\nhttps://tavrin.example/#a');

  await setShare();
  assert.equal(await share(), 'shared');
  await setShare('AbortError');
  assert.equal(await share(), 'dismissed');
  await setShare('DataError');
  await assert.rejects(share);
});

test('files are kept, loaded from the service and handed out as downloads', async () => {
  const page = await app.open();
  const outcome = await page.evaluate(async () => {
    const { cacheFolder, deleteFile, downloadFile, fileExists, readFile, writeFile } =
      window.parts.files;
    const path = `${cacheFolder}/prices é.csv`;
    await writeFile(path, 'José,1', 'utf8');
    const texts = [await readFile(path), await readFile(path, 'base64')];
    await deleteFile(path);
    const after = await fileExists(path);
    const { status } = await downloadFile({ url: '/', path, timeout: 5000 });
    return { texts, after, status, page: (await readFile(path)).includes('Parts') };
  });
  assert.deepEqual(outcome, {
    texts: ['José,1', 'Sm9zw6ksMQ=='],
    after: false,
    status: 200,
    page: true,
  });
  await assert.rejects(page.evaluate(() => window.parts.files.readFile('/cache/missing')));

  const download = page.waitForEvent('download');
  await page.evaluate(async () => {
    const { getPublicFolder, writeFile } = window.parts.files;
    await writeFile(`${await getPublicFolder('Download')}/prices.csv`, 'a,1');
  });
  assert.equal((await download).suggestedFilename(), 'prices.csv');
});

test('pushes and the connection are told while the page is open', async () => {
  const page = await app.open();
  await page.evaluate(() => {
    const { see, subscribePushes, addReachabilityListener } = window.parts;
    subscribePushes(({ extras }) => see(extras));
    addReachabilityListener(({ isReachable }) => see(isReachable));
  });
  await page.context().setOffline(true);
  await page.waitForFunction(() => window.parts.seen.length === 2);
  assert.equal(await page.evaluate(() => window.parts.forceNetworkCheck()), false);
  await page.context().setOffline(false);
  await page.waitForFunction(() => window.parts.seen.length === 4);
  assert.deepEqual(await getSeen(page), [true, false, false, true]);

  const push = async () => {
    const response = await fetch(`${app.address}/control/push`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ extras: { id: '42' } }),
    });
    return response.text();
  };
  // After a lost connection the socket opens again by itself.
  await eventually(async () => assert.doesNotMatch(await push(), /\b0\b/));
  await page.waitForFunction(() => window.parts.seen.length > 4);
  assert.deepEqual((await getSeen(page))[4], { id: '42' });
});
