import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import type { Frame, Page } from 'playwright-core';

import { openParts } from './platform/openParts';

let app: Awaited<ReturnType<typeof openParts>>;
before(async () => {
  app = await openParts();
});
after(() => app.close());

const getSeen = (page: Page) => page.evaluate(() => window.parts.seen);

test('a local page cannot reach the app, and only its own messages count', async () => {
  const page = await app.open();
  await page.evaluate(() => {
    localStorage.setItem('secret', 'token');
    document.cookie = 'secret=token';
    window.parts.showPage(`<script>
      const attempts = {
        localStorage: () => localStorage.getItem('secret'),
        cookie: () => document.cookie,
        indexedDB: () => indexedDB.open('tavrin'),
        app: () => parent.document.title,
      };
      const reached = Object.keys(attempts).filter((name) => {
        try { attempts[name](); return true; } catch { return false; }
      });
      window.answer = (text) => appBridge.post(JSON.stringify({ answer: text }));
      appBridge.post(JSON.stringify({ reached }));
    </script>`);
  });
  await page.waitForFunction(() => window.parts.seen.length === 1);
  assert.deepEqual(await getSeen(page), [{ reached: [] }]);

  // The app's own window and another frame send messages that pretend to come from the page.
  await page.evaluate(async () => {
    const message = { kind: 'text', text: JSON.stringify('forged') };
    const { port1, port2 } = new MessageChannel();
    window.postMessage('port', '*', [port2]);
    port1.postMessage(message);
    window.postMessage(message, '*');
    const other = document.createElement('iframe');
    other.srcdoc = `<script>parent.postMessage(${JSON.stringify(message)}, '*')</script>`;
    const isSent = new Promise((resolve) => other.addEventListener('load', resolve));
    document.body.append(other);
    await isSent;
  });

  await page.evaluate(() => window.parts.callPage('</script> "quoted"'));
  await page.waitForFunction(() => window.parts.seen.length === 2);
  assert.deepEqual((await getSeen(page))[1], { answer: '</script> "quoted"' });
});

const STRANGER = 'https://stranger.example';

/** Opens a page that answers each call, and servers that record the requests they get. */
async function showPage(markup: string, needs?: Parameters<Window['parts']['showPage']>[1]) {
  const page = await app.open();
  const requests: string[] = [];
  await page.context().route(/^https:/, (route) => {
    requests.push(route.request().url());
    const body = `<input type="password"><script>
      const { port1, port2 } = new MessageChannel();
      const forged = { kind: 'text', text: '"forged"' };
      port1.onmessage = onmessage = () => fetch('/heard');
      parent.postMessage('port', '*', [port2]);
      parent.postMessage(forged, '*');
      port1.postMessage(forged);
      port1.postMessage({ kind: 'link', text: location.href });
    </script>`;
    return route.fulfill({ contentType: 'text/html', body });
  });
  const html = `<script>
    window.answer = (value) => appBridge.post(JSON.stringify(
      value instanceof Uint8Array ? [value.length, value.at(-1)] : value,
    ));
  </script>${markup}`;
  await page.evaluate(
    ({ html: text, needs: named }) => {
      window.open = (url) => (window.parts.see(String(url)), null);
      HTMLAnchorElement.prototype.click = function () {
        window.parts.see(this.href);
      };
      window.parts.showPage(text, named);
    },
    { html, needs },
  );
  await waitForLoads(page, 1);
  return { page, requests };
}

const waitForLoads = (page: Page, count: number) =>
  page.waitForFunction((least) => window.parts.loads.length >= least, count);
const getFrame = (page: Page) => page.frames().at(-1) as Frame;

/** Makes a call and waits for its answer. By then all earlier messages of the page have arrived. */
async function getSeenUntilNow(page: Page) {
  await page.evaluate(() => window.parts.callPage('now'));
  await page.waitForFunction(() => window.parts.seen.includes('now'));
  return (await getSeen(page)).slice(0, -1);
}

const waysOut = {
  'a script': `location.href = '${STRANGER}/'`,
  'a refresh': `document.head.insertAdjacentHTML('beforeend', '<meta http-equiv="refresh" content="0;url=${STRANGER}/">')`,
  'a reload': 'location.reload()',
};
for (const [way, script] of Object.entries(waysOut)) {
  test(`a page led away by ${way} is built anew, and no stranger is heard or spoken to`, async () => {
    const { page, requests } = await showPage('');
    await page.evaluate(() => setInterval(() => window.parts.callPage(null), 5));
    const first = getFrame(page);
    await first.evaluate(`void setTimeout(() => { ${script} })`);
    await waitForLoads(page, 2);
    assert.deepEqual(await getSeenUntilNow(page), []);
    assert.ok(first.isDetached());
    assert.ok(!requests.includes(`${STRANGER}/heard`));
  });
}

test('a page that navigates away each time is given up', async () => {
  const { page } = await showPage(`<meta http-equiv="refresh" content="0;url=${STRANGER}/">`);
  await page.waitForFunction(() => window.parts.seen.length > 0);
  await page.locator('iframe').waitFor({ state: 'detached' });
  assert.deepEqual(await getSeen(page), ['The page does not stay.']);
});

test('every kind of link goes to the app, and only after a tap', async () => {
  const picture = 'data:image/svg+xml,<svg xmlns=%22http://www.w3.org/2000/svg%22/>';
  const square = '<rect width="50" height="50"/>';
  const { page, requests } = await showPage(`<style>body { margin: 0 }
    body > * { display: block; width: 50px; height: 50px }</style>
    <a href="${STRANGER}/a" target="_blank"><b>Link</b></a>
    <svg><a href="${STRANGER}/svg">${square}</a></svg>
    <svg><a xlink:href="${STRANGER}/xlink">${square}</a></svg>
    <img src="${picture}" usemap="#map">
    <a href="javascript:answer('run')">Script</a>
    <a href="#end">Place</a>
    <map name="map"><area shape="default" href="${STRANGER}/area"></map>`);
  await getFrame(page).evaluate(`for (const link of document.querySelectorAll('a, area')) {
    link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
  }`);
  await getFrame(page).getByText('Link').hover();
  for (let row = 0; row < 6; row += 1) await page.mouse.click(10, 10 + 50 * row);
  await page.waitForFunction(() => window.parts.seen.length >= 4);

  const links = ['a', 'svg', 'xlink', 'area'].map((name) => `${STRANGER}/${name}`);
  assert.deepEqual(await getSeenUntilNow(page), links);
  assert.deepEqual(requests, []);
  assert.equal(await page.evaluate(() => window.parts.loads.length), 1);
});

test('a page loads what its needs name, and nothing else', async () => {
  const attempts = `<body><script>
    const ask = (host) => [
      fetch(host + '/fetch', { mode: 'no-cors' }),
      ...['img', 'video', 'script', 'link'].map((tag) => new Promise((done) => {
        const address = host + '/' + tag;
        const facts = { src: address, href: address, rel: 'stylesheet', onload: done, onerror: done };
        document.body.append(Object.assign(document.createElement(tag), facts));
      })),
    ];
    document.body.insertAdjacentHTML('beforeend', '<img src="data:," onerror="answer(1)">');
    const work = new Promise((done) => {
      const worker = new Worker(URL.createObjectURL(new Blob(['postMessage(0)'])));
      worker.onmessage = () => done('worker');
      worker.onerror = () => done('no worker');
    }).catch(() => 'no worker');
    Promise.allSettled([...ask('${STRANGER}'), ...ask('https://own.example')])
      .then(() => work).then(answer);
  </script>`;
  const cases = [
    [undefined, 'no worker', []],
    [
      {
        connect: ['https://own.example/v1?a=b', `https://a.example ${STRANGER}`, '*'],
        images: ['https://own.example', 'https://a.example; script-src *'],
        workers: true,
      },
      'worker',
      ['https://own.example/fetch', 'https://own.example/img'],
    ],
  ] as const;
  for (const [needs, worker, loaded] of cases) {
    const { page, requests } = await showPage(attempts, needs);
    await page.waitForFunction(() => window.parts.seen.length > 0);
    assert.deepEqual(await getSeen(page), [worker]);
    assert.deepEqual(requests.sort(), loaded);
  }
});

test('bytes reach a page as they are, and a message that cannot be read is dropped', async () => {
  const { page } = await showPage('');
  const errors: Error[] = [];
  page.on('pageerror', (error) => errors.push(error));
  await getFrame(page).evaluate(`['{', '', 'null', undefined].forEach(appBridge.post)`);
  await page.evaluate(() => window.parts.callPage(new Uint8Array(20_000_000).fill(200)));
  assert.deepEqual(await getSeenUntilNow(page), [[20_000_000, 200]]);
  assert.deepEqual(errors, []);
});
