import assert from 'node:assert/strict';

import type { Page } from 'playwright-core';

/**
 * Opens a price far down the visible list, goes back, and checks that its row is still at the same
 * place.
 */
export async function assertPlaceIsKept(page: Page) {
  const rowAt = (index: number) =>
    page.locator(`[data-index="${index}"]`).filter({ visible: true });
  const row = rowAt(8);
  const getPlace = async () => {
    // A click, even one on trial, would scroll the row into view.
    await (await row.elementHandle())?.waitForElementState('stable');
    return Math.round((await row.boundingBox())?.y ?? NaN);
  };

  await rowAt(0).hover();
  await page.mouse.wheel(0, 500);
  await row.evaluate((element) => element.scrollIntoView({ block: 'center' }));
  const place = await getPlace();

  await row.click();
  await page.getByTestId('price-profile-summary').waitFor();
  await row.waitFor({ state: 'hidden' });
  await page.getByTestId('back-button-icon').filter({ visible: true }).last().click();
  await page.getByTestId('price-profile-summary').waitFor({ state: 'detached' });
  assert.equal(await getPlace(), place);
}
