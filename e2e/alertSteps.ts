import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';

const byId = (page: Page, id: string) => page.getByTestId(id).filter({ visible: true }).last();

export async function openNewsAlerts(page: Page) {
  await page.evaluate('location.hash = "#tavrin/alertfeed"');
  await byId(page, 'manage').click();
  // A press can miss the tab while its screen slides in.
  const tab = byId(page, 'alerts/news');
  const isChosen = async () => (await tab.getAttribute('aria-selected')) === 'true';
  for (let presses = 0; presses < 5 && !(await isChosen()); presses += 1) await tab.click();
  assert.ok(await isChosen());
}

export const editAlert = (page: Page, name: string | RegExp) =>
  page
    .locator('[data-testid="edit-button-icon"]:not([inert] *)')
    .and(page.getByLabel(name))
    .last()
    .click();
