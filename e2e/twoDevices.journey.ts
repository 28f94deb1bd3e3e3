/*
 * Lets two devices change the same stored data while writes fail or a page is in the background,
 * and reads from the service or the screen what has survived. `records` gives for each kind of
 * data the write to disturb, the place to read it from and one change per device. The loop at the
 * end combines each record with each fault, and the tests before it follow layouts, cards and
 * workspace names on their own. Most steps wait for what is stored or shown before the other
 * device acts, because the order of the writes is what is being tested.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import type { AnswerRule } from '../service/requestLog';
import { cards } from './feed';
import { closeBrowser, showPage, withNews, withSecondDevice } from './harness';
import { readFrom } from './readFrom';
import { followLink } from './steps';
import { eventually } from './waits';

after(closeBrowser);

/**
 * Within this module the name hides TypeScript's built-in `Record<K, V>`, which is why maps here
 * are written with an index signature.
 */
type Record = {
  /** The write by which both devices change it. */
  call: Pick<AnswerRule, 'method' | 'path'>;
  /** Where the service has it. */
  path: string;
  /** Each returns a text that the service has from then on. */
  changes: [first: (page: Page) => Promise<string>, second: (page: Page) => Promise<string>];
};

const preferences = '/menus/user-preferences/v1/configurations';

const saveArticle = (index: number) => async (page: Page) => {
  const card = cards(page).nth(index);
  // `pressed: false` matches only a button that is not pressed yet, so the click can save an
  // article but never remove a saved one.
  await card.getByRole('button', { name: 'bookmark', pressed: false }).click();
  return (await card.getByTestId('news-item').innerText()).split('\n')[0] ?? '';
};

const watchPrice = (symbol: string) => async (page: Page) => {
  // The function runs inside the page and cannot see `symbol` from here, so the value is handed
  // over as an argument.
  await page.evaluate((code) => {
    location.hash = `#tavrin/priceprofile?symbol=${code}`;
  }, symbol);
  await page.getByText('Assessed Date').waitFor();
  await page.getByLabel('actions', { exact: true }).last().click();
  await page.getByText('Add to Watchlist', { exact: true }).click();
  await page.getByText('Added to Crude morning').waitFor();
  return symbol;
};

const editAlert = (change: (page: Page) => Promise<string>) => async (page: Page) => {
  await page.evaluate('location.hash = "#tavrin/alertfeed"');
  await page.getByTestId('manage').filter({ visible: true }).click();
  const edit = page.getByTestId('edit-button-icon').and(page.getByLabel('LNG desk'));
  // The two clicks are repeated as a pair. If the edit button cannot be clicked within 3 seconds,
  // the next round starts with the news section again instead of waiting for a button that may not
  // be unfolded.
  await eventually(async () => {
    await page.getByTestId('alerts/news').last().click({ timeout: 3000 });
    await edit.last().click({ timeout: 3000 });
  });
  const text = await change(page);
  await page.getByTestId('action-button').filter({ visible: true }).last().click();
  return text;
};

const addWidget = (name: string) => async (page: Page) => {
  // Playwright ignores `exact` when the name is a regular expression, so such a pattern has to
  // bring its own anchors.
  const press = (button: string | RegExp) =>
    page.getByRole('button', { name: button, exact: true }).last().press('Enter');
  await followLink(page, 'workspace');
  await page.getByTestId('workspace-name-Crude desk').waitFor();
  await press('add widget menu');
  // The name must end or be followed by a comma: for "Charting", both "Charting" and "Charting,
  // added" match, but "Charting tools" does not.
  await press(new RegExp(`^${name}(,|$)`));
  await page.getByTestId(`expand-${name}1`).waitFor();
  // The save menu comes only after the sheet has left the page, so that `last()` no longer finds
  // anything that belongs to the sheet.
  await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
  await press('save workspace menu');
  await page.getByTestId('save-button').first().press('Enter');
  return `${name}1`;
};

const records: { [name: string]: Record } = {
  'saved articles': {
    call: { method: 'PATCH', path: '/configurations/bookmarks/' },
    path: `${preferences}/bookmarks`,
    changes: [saveArticle(0), saveArticle(2)],
  },
  'a watchlist': {
    call: { method: 'PUT', path: '/configurations/listmanagement/' },
    path: `${preferences}/listmanagement`,
    changes: [watchPrice('GEG248'), watchPrice('GEG137')],
  },
  'a workspace': {
    call: { method: 'PATCH', path: '/configurations/dashboard/' },
    path: `${preferences}/dashboard`,
    changes: [addWidget('All Reports'), addWidget('Charting')],
  },
  'an alert': {
    call: { method: 'PUT', path: '/alert/' },
    path: '/core/tavrin-platform/heards/v2/alert',
    changes: [
      editAlert(async (page) => {
        // The words on the screen differ from the stored ones, and the returned text has to be the
        // stored one, since it is looked for in the service's answer.
        await page.getByText('Mobile Push Notification', { exact: true }).last().click();
        return 'PushNotification';
      }),
      editAlert(async (page) => {
        // Both devices edit the same alert but different fields, so a write that carries the whole
        // alert from an old state would wipe out the other change.
        await page.getByPlaceholder('Alert Label').fill('In the tunnel');
        return 'In the tunnel';
      }),
    ],
  },
};

/**
 * The chart lives in an iframe, which locators of the page itself do not reach.
 */
const chartOf = (page: Page) => page.getByTestId('advanced-chart').last().frameLocator('iframe');

/**
 * Clicks the names one after another, each after the one before it has gone through. A string
 * matches any part of a button's name, so short names are given as anchored patterns.
 */
async function press(page: Page, ...names: (string | RegExp)[]) {
  for (const name of names) await chartOf(page).getByRole('button', { name }).last().click();
}

async function openChart(page: Page) {
  await followLink(page, 'advancedcharting');
  await chartOf(page).locator('.legend b').first().waitFor();
}

test('a layout that two devices change is there twice, though one write is cut', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, address, control } = app;
    const layouts = `${preferences}/advancedChartingLayout`;
    // The quotes in a text such as `"Crack"` are searched for as well, so the whole name must
    // match: `"Crack (copy)"` does not contain it.
    const untilStored = (text: string) =>
      eventually(async () => assert.ok((await readFrom(address, layouts)).includes(text), text));
    await openChart(page);
    await press(page, /^More$/, 'Save layout as');
    await chartOf(page).getByRole('textbox').fill('Crack');
    await press(page, /^Save$/);
    // The second device opens the chart only now, because it needs the stored layout to find "Save
    // layout Crack".
    await untilStored('"Crack"');

    await withSecondDevice(app, { size: 'tablet' }, async (other) => {
      await openChart(other);
      await press(other, 'Studies', /^MACD$/, /^More$/, /^Save layout Crack/);
      await untilStored('macd');
    });
    // Set only after the other device has stored its change, so the fault meets this page's write.
    // With `times: 1` the next attempt gets through.
    await control('PUT', 'answers', [{ method: 'POST', path: layouts, drop: true, times: 1 }]);
    // This page still has the layout from before the MACD was added, so its save conflicts with
    // what is stored and ends up as a copy.
    await press(page, 'Studies', /^Momentum$/, /^More$/, /^Save layout Crack/);
    await untilStored('"Crack (copy)"');
    // The copy alone would not be enough: the other device's study must still be stored as well.
    await untilStored('macd');
  }));

test('a card that another device adds appears in the open workspace after a return to the app', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page } = app;
    await addWidget('All Reports')(page);
    await withSecondDevice(app, { size: 'tablet' }, async (other) => {
      await addWidget('Charting')(other);
      // Leaving the block earlier could end the second device before its workspace is saved.
      await other.getByText('Workspace updated', { exact: true }).last().waitFor();
    });
    await showPage(page, 'hidden');
    await showPage(page, 'visible');
    await page.getByTestId('expand-Charting1').waitFor();
    // The own card has to stay, too; a workspace merely replaced by an older one would lose it.
    await page.getByTestId('expand-All Reports1').waitFor();
  }));

test('the names under "Manage" are those of the service again, once the own ones are saved', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const names = (page: Page) => page.getByTestId('workspace-edit');
    const rename = async (page: Page, name: string) => {
      await names(page).first().fill(name);
      await page.getByRole('button', { name: 'Apply', exact: true }).press('Enter');
      await page.getByText('Workspaces updated', { exact: true }).last().waitFor();
    };
    const manage = async (page: Page) => {
      await followLink(page, 'workspace');
      await page.getByRole('button', { name: 'manage workspace menu' }).press('Enter');
    };
    await manage(app.page);
    await rename(app.page, 'Oil ');
    // Typed but not applied. The refresh may replace the first name, which was saved, but not this
    // one.
    await names(app.page).nth(1).fill('Being typed');
    await withSecondDevice(app, { size: 'tablet' }, async (other) => {
      await manage(other);
      await rename(other, 'Crude');
    });
    await showPage(app.page, 'hidden');
    await showPage(app.page, 'visible');
    // Only the first name needs a repeated look. Once it reads "Crude" the refresh has arrived,
    // and the second can be read at once.
    await eventually(async () => assert.equal(await names(app.page).first().inputValue(), 'Crude'));
    assert.equal(await names(app.page).nth(1).inputValue(), 'Being typed');
  }));

/** Stops a page, as a phone stops an app in the pocket. Returns what lets it go on. */
async function halt(page: Page) {
  // Pausing through the browser's debugger stops the page's scripts, its timers included.
  // Detaching the session ends the debugging, and the scripts run on.
  const session = await page.context().newCDPSession(page);
  await session.send('Debugger.enable');
  await session.send('Debugger.pause');
  return () => session.detach();
}

for (const [way, fault] of Object.entries<Partial<AnswerRule>>({
  'is cut': { drop: true },
  'falls silent': { isSilent: true },
})) {
  // Two faults with four records make eight tests.
  for (const [name, { call, path, changes }] of Object.entries(records)) {
    test(`${name}: a write that ${way} leaves alone what another device has saved`, () =>
      withNews({ size: 'tablet' }, async (app) => {
        const { page, address, control, getRequests } = app;
        // The path alone is not enough, since a request with another method may match it; only the
        // method of the record's write counts.
        const isSent = async () => {
          const sent = await getRequests<{ path: string; method: string }>(new RegExp(call.path));
          return sent.some(({ method }) => method === call.method);
        };
        const [first, second] = changes;
        // Must be in place before the first change. It is used up by one write, so the second
        // device and later attempts are answered normally.
        await control('PUT', 'answers', [{ ...call, ...fault, times: 1 }]);
        const texts = [await first(page)];
        // Until the first write has reached the service, the fault is still unused and could hit
        // the second device instead.
        await eventually(async () => assert.ok(await isSent()));
        // After a silence of 15 seconds it would save again, perhaps in the very moment in which the
        // other device does.
        const goOn = fault.isSilent && (await halt(page));
        await withSecondDevice(app, { size: 'tablet' }, async (other) => {
          texts.push(await second(other));
          await eventually(async () =>
            assert.ok((await readFrom(address, path)).includes(texts[1] ?? '')),
          );
        });
        // Nothing was halted for "is cut", so there is nothing to let go on in that case.
        if (goOn) await goOn();

        // Going offline and back raises the browser's `online` event in the first page, while the
        // service already has the other device's change.
        await page.context().setOffline(true);
        await page.context().setOffline(false);
        // Both texts must be in one and the same reading; finding each at a different time would
        // hide that one had replaced the other.
        await eventually(async () => {
          const saved = await readFrom(address, path);
          for (const text of texts) assert.ok(saved.includes(text), text);
        });
      }));
  }
}
