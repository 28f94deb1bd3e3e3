import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, withNews } from './harness';

after(closeBrowser);

type Request = { method: string; path: string; body: { payload?: string[] } };

test('a price goes into watchlists and gets an alert from its menu', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    const extras = { dataType: 'Pricing', symbol: 'GEG248' };
    await control('POST', 'push', { type: 'received', extras });
    await page.getByTestId('push-banner').getByText('Henry Hub').click();
    await page.getByText('Assessed Date').waitFor();

    const choose = async (entry: string) => {
      await page.getByLabel('actions', { exact: true }).last().click();
      await page.getByText(entry, { exact: true }).click();
    };
    const change = () => page.getByText('Change', { exact: true }).click();
    const sheet = page.getByTestId('sheet-panel');
    const getWrites = async () =>
      (await getRequests<Request>(/\/configurations\/listmanagement/)).filter(
        ({ method }) => method !== 'GET',
      );

    await choose('Add to Watchlist');
    await page.getByText('Added to Crude morning').waitFor();
    await change();
    await page.getByTestId('add-to-new-watchlist-button').click();
    await page.getByTestId('input-dialog-textfield').fill('freight');
    await page.getByTestId('watchlist-save-create-new').click();
    await page.getByText('This list name is already taken', { exact: false }).waitFor();

    await page.getByTestId('add-to-new-watchlist-button').click();
    await page.getByTestId('input-dialog-textfield').fill(' US gas ');
    await page.getByTestId('watchlist-save-create-new').click();
    await page.getByText('Added to US gas').waitFor();
    await sheet.waitFor({ state: 'hidden' });

    await change();
    await sheet.getByText('Crude morning').click();
    await sheet.getByText('Gas and power').click();
    await sheet.getByLabel(/close/i).first().click();
    await page.getByText('Added to Gas and power').waitFor();
    await page.waitForTimeout(1200);
    const writes = (await getWrites()).map(({ method, body: { payload = [] } }) => [
      method,
      payload.includes('GEG248'),
    ]);
    assert.deepEqual(writes, [
      ['PUT', true],
      ['POST', true],
      ['PUT', true],
      ['PUT', false],
    ]);

    await choose('Create Alert');
    await page.getByText('Henry Hub GEG248', { exact: false }).waitFor();
    await choose('Remove Alert');
    await choose('Create Alert');
  }));
