/*
 * Holds the small steps with which the map journeys press, read and draw. The map itself lives in
 * an iframe, so taps go through its frame while buttons and texts belong to the page around it.
 */
import type { Page } from 'playwright-core';

import { getRestingBox } from './waits';

/**
 * The id needs to match only at its start, and the last match wins, which is the one drawn latest
 * in the document.
 */
export const press = (page: Page, testId: string) =>
  page
    .getByTestId(new RegExp(`^${testId}`))
    .last()
    .click();
export const see = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).last().waitFor();
export const choose = (page: Page, text: string) =>
  page.getByText(text, { exact: true }).last().click();
export const mapOf = (page: Page) => page.getByTestId('map-page').frameLocator('iframe');
export const tap = (page: Page, x: number, y: number) =>
  mapOf(page).locator('.ol-viewport').click({ position: { x, y }, delay: 30 });

export async function openMap(page: Page) {
  await press(page, 'tab-button-menu');
  await choose(page, 'Map Viewer');
}

export async function getMiddle(page: Page) {
  const { width, height } = await getRestingBox(page.getByTestId('map-page'));
  return [width / 2, height / 2] as const;
}

/** Draws a triangle around the middle of the map, in which its assets are searched for. */
export async function drawTriangle(page: Page) {
  const [x, y] = await getMiddle(page);
  await press(page, 'Draw-button');
  await tap(page, x - 80, y - 80);
  await tap(page, x + 80, y - 80);
  await tap(page, x, y + 80);
  // The fourth tap repeats the first corner and so closes the shape.
  await tap(page, x - 80, y - 80);
}
