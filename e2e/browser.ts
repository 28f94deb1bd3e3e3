import { type Browser, type BrowserContext, chromium } from 'playwright-core';

let browser: Promise<Browser> | undefined;

/** A clean browser profile; the journeys of a file share one browser. */
export async function openProfile(timezoneId = 'UTC') {
  browser ??= chromium.launch({ executablePath: process.env.CHROMIUM });
  const profile = await (
    await browser
  ).newContext({
    locale: 'en-US',
    timezoneId,
    hasTouch: true,
  });
  // Patience costs nothing on a quiet machine, and a busy one needs it.
  profile.setDefaultTimeout(60_000);
  return profile;
}

/** Ends a profile. A route that still fetches would otherwise fail the whole file. */
export async function closeProfile(profile: BrowserContext) {
  for (const page of profile.pages()) await page.unrouteAll({ behavior: 'ignoreErrors' });
  await profile.close();
}

export async function closeBrowser() {
  await (await browser)?.close();
  browser = undefined;
}
