import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp, signIn } from './harness';

after(closeBrowser);

type Options = Parameters<typeof openApp>[0];
type Search = { path: string; body: { commodity: string[]; contentType: string[] } };

/** The news of the latest tab with its filter sheet open. */
async function openFilters(options: Options) {
  const app = await openApp(options);
  const { page } = app;
  await signIn(page);
  await page.getByTestId('news-item').first().waitFor();
  await page.getByText('Latest', { exact: true }).click();
  await page.getByTestId('allNews-filter-button').last().click();
  await page.getByText('Reset All').waitFor();

  const openCommodity = () => page.getByText('Commodity', { exact: true }).last().click();
  const tick = (name: string) => page.getByRole('checkbox', { name, exact: true }).last().click();
  const getSearches = async () => {
    const requests: Search[] = await app.control('GET', 'requests');
    // The top news are searched as well.
    return requests.filter(
      ({ path, body }) => path.endsWith('/news/v1/search') && body.contentType.includes('News'),
    );
  };
  return { app, page, openCommodity, tick, getSearches };
}

test('on a phone "Apply" searches for what was chosen', async () => {
  const { app, page, openCommodity, tick, getSearches } = await openFilters({ size: 'phone' });
  try {
    await openCommodity();
    await page.getByText('Clear All').click();
    await page.getByText('At least one filter must be selected').waitFor();
    await tick('Coal');
    await page.getByText('Done', { exact: true }).click();
    await page.getByText('Apply', { exact: true }).click();
    await page.getByText('Reset All').waitFor({ state: 'detached' });
    await page.waitForTimeout(500);

    assert.deepEqual((await getSearches()).at(-1)?.body.commodity, [
      'Coal',
      'Metallurgical Coal',
      'Thermal Coal',
    ]);
  } finally {
    await app.close();
  }
});

test('on a tablet a burst of choices searches once, and what is taken back does not', async () => {
  const { app, page, openCommodity, tick, getSearches } = await openFilters({ size: 'tablet' });
  try {
    await openCommodity();
    const before = (await getSearches()).length;
    await tick('Coal');
    await tick('Coal');
    await page.waitForTimeout(1000);
    assert.equal((await getSearches()).length, before);

    await tick('Coal');
    await tick('Metals');
    await tick('Shipping');
    await page.waitForTimeout(1500);
    assert.equal((await getSearches()).length, before + 1);
  } finally {
    await app.close();
  }
});
