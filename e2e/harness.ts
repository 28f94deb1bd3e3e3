import { join } from 'node:path';
import { chromium, type Browser, type Page } from 'playwright-core';

import { startService } from '../service/startService';
import { createControl } from './control';

const sizes = {
  phone: { width: 390, height: 844 },
  tablet: { width: 1180, height: 820 },
};

type Options = {
  size?: keyof typeof sizes;
  colorScheme?: 'light' | 'dark';
  /** Texts of the remote configuration, there from the first start on. */
  config?: Record<string, string>;
  /** What the device says of itself; read before the app's code runs. */
  device?: { tablet?: boolean; screenReader?: boolean; biometry?: string; locale?: string };
};

let browser: Promise<Browser> | undefined;

/**
 * A journey leaves its page after seconds. Code that runs a few hundred times in them is not worth
 * the threads that would make it faster, which other journeys need.
 */
const calmEngine =
  '--js-flags=--invocation-count-for-maglev=3000 --invocation-count-for-turbofan=20000';

/** Starts a service of its own with the web build on it, and opens the app in a fresh browser profile. */
export async function openApp({
  size = 'phone',
  colorScheme = 'light',
  config,
  device,
}: Options = {}) {
  const service = await startService({ dist: process.env.DIST ?? join(__dirname, '..', 'dist') });
  browser ??= chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args: [calmEngine],
  });
  const context = await (
    await browser
  ).newContext({
    viewport: sizes[size],
    colorScheme,
    locale: 'en-US',
    timezoneId: 'UTC',
    hasTouch: true,
  });
  await context.addInitScript((facts) => Object.assign(globalThis, { __device: facts }), {
    tablet: size === 'tablet',
    ...device,
  });
  // Patience costs nothing on a quiet machine, and a busy one needs it.
  context.setDefaultTimeout(60_000);
  const { control, publish, getRequests } = createControl(service.address);
  if (config) await control('PUT', 'config', config);

  const page = await context.newPage();
  await page.goto(service.address);

  return {
    page,
    address: service.address,
    control,
    publish,
    getRequests,
    async close() {
      await context.close();
      await service.close();
    },
  };
}

export type App = Awaited<ReturnType<typeof openApp>>;

/** Opens the app for some steps, and closes it whatever comes of them. */
export async function withApp(options: Options, steps: (app: App) => Promise<void>) {
  const app = await openApp(options);
  try {
    await steps(app);
  } finally {
    await app.close();
  }
}

/** The same for a reader who has signed in and sees the news. */
export const withNews = (options: Options, steps: (app: App) => Promise<void>) =>
  withApp(options, async (app) => {
    await signIn(app.page);
    await app.page.getByTestId('news-item').first().waitFor();
    await steps(app);
  });

export async function closeBrowser() {
  await (await browser)?.close();
  browser = undefined;
}

export async function signIn(page: Page, email = 'full@example.com', password = 'tavrin') {
  await page.getByTestId('email-input').fill(email);
  await page.getByTestId('password-input').fill(password);
  await page.getByTestId('button-login').click();
}

/** Answers the search that a live notice starts, and none that runs beside it. */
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

/** Leaves the app, which writes what it holds then, and starts it again. */
export async function restart(page: Page) {
  await showPage(page, 'hidden');
  await page.waitForTimeout(500);
  await page.reload();
}

/**
 * Opens an article of the feed and waits until its sheet stands still: looking for a button that is
 * still sliding in, Playwright would turn the pages.
 */
export async function openArticle(page: Page, index: number) {
  await page.getByTestId('news-item').nth(index).click();
  await page.waitForFunction(() => {
    const sheet = document.querySelector('[role=dialog]');
    return (
      !!sheet &&
      sheet.getBoundingClientRect().top < 20 &&
      sheet.getAnimations().every(({ playState }) => playState === 'finished')
    );
  });
}
