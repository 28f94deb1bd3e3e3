import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { startService } from '../service/startService';
import { buildPageScript, type PageFacts } from '../src/features/web/pageScript';
import { dayjs } from '../src/utils/dayjs';
import { type App, closeBrowser, signIn, withApp } from './harness';

after(closeBrowser);

const toToken = (claims: object) =>
  `e30.${Buffer.from(JSON.stringify(claims)).toString('base64url')}.x`;
const token = { access_token: toToken({ exp: 7, scp: ['api'] }), id_token: toToken({ idp: 'a' }) };
const identity = { authorizeUrl: '', userinfoUrl: '', issuer: '' };

/** Opens a page of the web platform as a phone's web view does, with the script running first. */
async function openPlatform(app: App, facts: Partial<PageFacts> = {}, address = app.address) {
  const page = await app.page.context().newPage();
  await page.context().clearCookies();
  await page.addInitScript(
    'window.posted = []; window.ReactNativeWebView = { postMessage: (text) => posted.push(JSON.parse(text)) };',
  );
  await page.addInitScript(
    buildPageScript({
      platformOrigin: app.address,
      identity,
      isChinaUser: false,
      token,
      consentDate: undefined,
      ...facts,
    }),
  );
  await page.goto(`${address}/platform/web/index.html`);
  return page;
}

const row = (kind: string) =>
  `<div class="mbl-list-row"><b class="mbl-list-report-name"><a href="#tavrin/previewDocument?id=7" id="it">Daily</a></b>${kind}</div>`;
const pdf = '<i class="download-text-item">PDF</i>';
const file = (payload: object) => [{ type: 'fileLinkClick', payload }];

// prettier-ignore
const clicks: [markup: string, posted: object[]][] = [
  ['<button id="onetrust-accept-btn-handler" class="it">Accept</button>', [{ type: 'cookieAccepted' }]],
  ['<a href="#" id="it">Change Password</a>', [{ type: 'changePasswordClick' }]],
  ['<a href="#" id="it"> Guardar </a>', [{ type: 'saveProfile' }]],
  ['<a href="#tavrin/alerts/create?reportname=A%20B" id="it">Alert</a>', [{ type: 'reportAlert', href: '#tavrin/alerts/create?reportname=A%20B' }]],
  [row(pdf), file({ name: 'Daily', reportId: '7', mimeType: 'pdf' })],
  [row(''), []],
  [`<div class="mbl-list-alert">${row(pdf)}</div>`, []],
  ['<a href="#?keyfileversion=12&KeyFileFormat=3&" id="it">File</a>', file({ keyFileVersion: '12', keyFileFormat: '3', name: 'File' })],
  ['<a href="#?keyfileversion=12&KeyFileFormat=3" id="it">File</a>', []],
  ['<a href="#?keyfileversion=12&KeyFileFormat=5&" id="it">File</a>', []],
  ['<a href="#ab1">Weekly</a><a href="#" data-actiontype="viewfileXLS" id="it">View</a><a data-actiontype="downloadXLS" data-value="AB1;9"></a>', file({ keyFileVersion: 'AB1', keyFileFormat: '9', name: 'Weekly' })],
];

test('the script of the web sheet reports clicks, and gives the tokens to the platform alone', () =>
  withApp({}, async (app) => {
    const page = await openPlatform(app);
    for (const [markup, expected] of clicks) {
      const posted = await page.evaluate(`document.body.innerHTML = ${JSON.stringify(markup)};
        document.querySelector('#it, .it').click();
        posted.splice(0)`);
      assert.deepEqual(posted, expected, markup);
    }

    const readTokens =
      "JSON.parse(localStorage.getItem('okta-token-storage'))?.accessToken.accessToken";
    assert.equal(await page.evaluate(readTokens), token.access_token);
    assert.equal(await (await openPlatform(app, { token: null })).evaluate(readTokens), undefined);
    const other = await startService();
    try {
      const foreign = await openPlatform(app, { isChinaUser: true }, other.address);
      assert.deepEqual(await foreign.evaluate('({ ...localStorage })'), {
        UserOriginCountryCode: 'CN',
      });
    } finally {
      await other.close();
    }

    const halfYearAgo = dayjs.utc().subtract(6, 'month');
    for (const [consentDate, isSet] of [
      [halfYearAgo.add(4, 'day').toISOString(), true],
      [halfYearAgo.toISOString(), false],
      ['some day', false],
    ] as const) {
      const cookies = await (await openPlatform(app, { consentDate })).evaluate('document.cookie');
      assert.equal(cookies, `jsnotif=1${isSet ? `; OptanonAlertBoxClosed=${consentDate}` : ''}`);
    }
  }));

test('a link of the sign-in form opens once the second script has come, and a consent is kept', () =>
  withApp({}, async ({ page }) => {
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    await page.route(/signedInApp/, (route) => released.then(() => route.continue()));
    await page.reload();
    const sheet = page.getByTestId('web-sheet-page').frameLocator('iframe');

    await page.getByText('Terms of Use').first().click();
    release();
    await sheet.getByRole('button', { name: 'Accept' }).press('Enter');
    await sheet.getByRole('button').waitFor({ state: 'detached' });
    await sheet.getByRole('link', { name: 'Privacy Policy' }).click();
    await sheet.getByRole('heading', { name: 'Privacy Policy' }).waitFor();
    await sheet.getByRole('button').waitFor({ state: 'detached' });
    await page.getByRole('button', { name: 'close dialog' }).click();

    await signIn(page);
    await page.getByTestId('tab-button-menu').click();
    await page.getByRole('button', { name: 'Profile & Settings' }).click();
    await page.getByTestId('item-change-password').click();
    await sheet.getByRole('link', { name: 'Change Password' }).press('Enter');
    await page.locator('input[type=password]').filter({ visible: true }).first().waitFor();
  }));
