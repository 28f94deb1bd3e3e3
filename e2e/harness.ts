import { join } from 'node:path';
import type { BrowserContext, Page } from 'playwright-core';

import { startService } from '../service/startService';
import { closeProfile, openProfile } from './browser';
import { createControl } from './control';
import { untilSheetRests } from './waits';

export { closeBrowser } from './browser';

const sizes = {
  phone: { width: 390, height: 844 },
  tablet: { width: 1180, height: 820 },
};

type Options = {
  size?: keyof typeof sizes;
  colorScheme?: 'light' | 'dark';
  /** Where the device is, such as "Asia/Tokyo"; UTC unless given. */
  timeZone?: string;
  /** Texts of the remote configuration, set before the first start. */
  config?: Record<string, string>;
  /** Properties of the device, which the app reads when it starts. */
  device?: { tablet?: boolean; screenReader?: boolean; biometry?: string; locale?: string };
};

const dist = process.env.DIST ?? join(__dirname, '..', 'dist');

async function openApp(
  profile: BrowserContext,
  address: string,
  { size = 'phone', colorScheme = 'light', config, device }: Options,
) {
  const { control, publish, getRequests } = createControl(address);
  if (config) await control('PUT', 'config', config);

  const page = await profile.newPage();
  await page.setViewportSize(sizes[size]);
  await page.emulateMedia({ colorScheme });
  await page.addInitScript((facts) => Object.assign(globalThis, { __device: facts }), {
    tablet: size === 'tablet',
    ...device,
  });
  await page.goto(address);
  return { page, address, control, publish, getRequests };
}

export type App = Awaited<ReturnType<typeof openApp>>;

/**
 * Starts a local service that serves the web build, runs the steps in a clean browser profile, and
 * closes both, whether the steps succeed or not.
 */
export async function withApp(options: Options, steps: (app: App) => Promise<void>) {
  const profile = await openProfile(options.timeZone);
  const service = await startService({ dist, isAfterClose: true });
  try {
    await steps(await openApp(profile, service.address, options));
  } finally {
    await closeProfile(profile);
    await service.close();
  }
}

/** The same, with a user who is signed in and sees the news. */
export const withNews = (options: Options, steps: (app: App) => Promise<void>) =>
  withApp(options, async (app) => {
    await signIn(app.page);
    await app.page.getByTestId('news-item').first().waitFor();
    await steps(app);
  });

/** Another device with the same service, on which the same user is signed in. */
export async function withSecondDevice(
  { address }: App,
  options: Options,
  steps: (page: Page) => Promise<void>,
) {
  const profile = await openProfile(options.timeZone);
  try {
    const { page } = await openApp(profile, address, options);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await steps(page);
  } finally {
    await closeProfile(profile);
  }
}

export async function signIn(page: Page, email = 'full@example.com', password = 'tavrin') {
  await page.getByTestId('email-input').fill(email);
  await page.getByTestId('password-input').fill(password);
  await page.getByTestId('button-login').click();
}

/** Answers only the search that a live notice starts. */
export const answerLiveSearch = (page: Page, item: { Id: string; Headline: string }) =>
  page.route('**/news/v1/search', (route) =>
    route.request().postData()?.includes(item.Id)
      ? route.fulfill({ json: { Page: 1, TotalPages: 1, Items: [item] } })
      : route.fallback(),
  );

/** Sends the app to the background, or brings it back. */
export const showPage = (page: Page, value: DocumentVisibilityState) =>
  page.evaluate((state) => {
    Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
    document.dispatchEvent(new Event('visibilitychange'));
    return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
  }, value);

/** Loses the network for a moment. What is in front then reads again. */
export async function reconnect(page: Page) {
  await page.context().setOffline(true);
  await page.context().setOffline(false);
}

/** Leaves the app, which then saves its state, and starts it again. */
export async function restart(page: Page) {
  await showPage(page, 'hidden');
  await page.reload();
}

/** Opens an article of the feed, and waits until its sheet has stopped. */
export async function openArticle(page: Page, index: number) {
  await page.getByTestId('news-item').nth(index).click();
  await untilSheetRests(page);
}
