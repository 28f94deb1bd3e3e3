import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import type axe from 'axe-core';
import type { Frame, Page } from 'playwright-core';

import { eventually, untilStill } from './waits';

declare global {
  interface Window {
    axe: typeof axe;
  }
}

const checker = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');

/** Frames that are hidden or behind a sheet cannot be reached by a screen reader either. */
const isReachable = async (frame: Frame) =>
  (await frame.frameElement()).evaluate(
    (element) =>
      element instanceof Element &&
      element.checkVisibility({ visibilityProperty: true }) &&
      !element.closest('[inert], [aria-hidden=true]'),
  );

/**
 * The critical and serious faults that axe finds in a frame and the frames inside it, one per line.
 */
async function findFaultsIn(frame: Frame): Promise<string[]> {
  if (!(await frame.evaluate(() => 'axe' in window))) await frame.evaluate(`${checker}; undefined`);
  const { violations } = await frame.evaluate<axe.AxeResults, axe.RunOptions>(
    (options) => window.axe.run(document, options),
    {
      iframes: false,
      resultTypes: ['violations'],
      selectors: false,
      // Frames inside a screen need no title of their own.
      rules: {
        'document-title': { enabled: frame.parentFrame() === null },
        // Slow, and never reports a serious fault.
        region: { enabled: false },
      },
    },
  );
  const faults = violations
    .filter(({ impact }) => impact === 'critical' || impact === 'serious')
    .flatMap(({ id, nodes }) =>
      nodes.map(({ html, any, all, none }) => {
        const reason = [...any, ...all, ...none][0]?.message;
        return `${id}: ${reason} ${html.replace(/ (class|style|dir)="[^"]*"/g, '').slice(0, 240)}`;
      }),
    );
  const inside = frame
    .childFrames()
    .map(async (child) => ((await isReachable(child)) ? findFaultsIn(child) : []));
  return [...faults, ...(await Promise.all(inside)).flat()];
}

/** Tab stops without a name or a role, which axe does not report. */
export const findMuteStops = (page: Page) =>
  page.$$eval('[tabindex="0"], iframe:not([tabindex])', (stops) =>
    stops
      .filter((stop) => stop.checkVisibility() && !stop.closest('[inert]'))
      .filter((stop) => stop.closest('[aria-hidden=true]') || stop.matches('div:not([role])'))
      .map(({ outerHTML }) => outerHTML.replace(/ (class|style)="[^"]*"/g, '').slice(0, 120)),
  );

/** Fails if axe finds a critical or serious fault that remains after the app's own animations. */
export const assertAccessible = (page: Page, name = 'the page') =>
  eventually(async () => {
    await untilStill(page);
    const faults = await findFaultsIn(page.mainFrame());
    assert.ok(faults.length === 0, `In ${name}:\n${faults.join('\n')}`);
  });
