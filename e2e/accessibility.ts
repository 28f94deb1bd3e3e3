import assert from 'node:assert/strict';
import AxeBuilder from '@axe-core/playwright';
import type { Page } from 'playwright-core';

/** What is still fading or sliding in has no colours yet that could be judged. */
const standsStill = () =>
  document
    .getAnimations()
    .every(
      ({ playState, effect }) =>
        playState !== 'running' || effect?.getTiming().iterations === Infinity,
    );

/** The critical and serious faults that axe finds in what the page shows now, one a line. */
export async function findAccessibilityFaults(page: Page): Promise<string[]> {
  await page.waitForFunction(standsStill);
  const { violations } = await new AxeBuilder({ page })
    .options({ resultTypes: ['violations'] })
    .analyze();
  return violations
    .filter(({ impact }) => impact === 'critical' || impact === 'serious')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, any, all, none }) => {
        const reason = [...any, ...all, ...none][0]?.message;
        return `${id}: ${reason} ${html.replace(/ (class|style|dir)="[^"]*"/g, '').slice(0, 240)}`;
      }),
    );
}

/** Tab stops at which a reader hears nothing or no role, which axe lets pass. */
export const findMuteStops = (page: Page) =>
  page.$$eval('[tabindex="0"], iframe:not([tabindex])', (stops) =>
    stops
      .filter((stop) => stop.checkVisibility() && !stop.closest('[inert]'))
      .filter((stop) => stop.closest('[aria-hidden=true]') || stop.matches('div:not([role])'))
      .map(({ outerHTML }) => outerHTML.replace(/ (class|style)="[^"]*"/g, '').slice(0, 120)),
  );

const ATTEMPTS = 3;

/** Fails when axe finds a critical or serious fault that outlasts the app's own animations. */
export async function assertAccessible(page: Page, name = 'the page') {
  let faults = await findAccessibilityFaults(page);
  for (let attempt = 1; attempt < ATTEMPTS && faults.length > 0; attempt++) {
    faults = await findAccessibilityFaults(page);
  }
  assert.ok(faults.length === 0, `In ${name}:\n${faults.join('\n')}`);
}
