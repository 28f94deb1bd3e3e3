import { join } from 'node:path';
import type { Page } from 'playwright-core';

import { type RunningService, startService } from '../service/startService';
import { createControl } from './control';
import { type Profile, takeProfile } from './profiles';

export { closeBrowser } from './profiles';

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
  /** A clock that was changed stays so for the whole browser profile. */
  changesClock?: boolean;
};

const dist = process.env.DIST ?? join(__dirname, '..', 'dist');

/** Starts the service on a port that it has had before, unless somebody else has taken it since. */
const startOn = (port: number) => startService({ port, dist }).catch(() => startService({ dist }));

async function openApp(
  profile: Profile,
  service: RunningService,
  { size = 'phone', colorScheme = 'light', config, device }: Options,
) {
  const { control, publish, getRequests } = createControl(service.address);
  if (config) await control('PUT', 'config', config);

  const page = await profile.openPage(service);
  await page.setViewportSize(sizes[size]);
  await page.emulateMedia({ colorScheme });
  await page.addInitScript((facts) => Object.assign(globalThis, { __device: facts }), {
    tablet: size === 'tablet',
    ...device,
  });
  await page.goto(service.address);
  return { page, address: service.address, control, publish, getRequests };
}

export type App = Awaited<ReturnType<typeof openApp>>;

/**
 * Starts a service of its own with the web build on it, opens the app for some steps in a browser
 * profile without a trace of others, and closes both whatever comes of the steps.
 */
export async function withApp(options: Options, steps: (app: App) => Promise<void>) {
  const profile = await takeProfile();
  const service = await startOn(profile.port);
  // What goes wrong may leave its mark on the profile, so then nobody gets it after.
  let isClean = false;
  try {
    await steps(await openApp(profile, service, options));
    isClean = !options.changesClock;
  } finally {
    await (isClean ? profile.leave() : profile.end());
    await service.close();
  }
}

/** The same for a reader who has signed in and sees the news. */
export const withNews = (options: Options, steps: (app: App) => Promise<void>) =>
  withApp(options, async (app) => {
    await signIn(app.page);
    await app.page.getByTestId('news-item').first().waitFor();
    await steps(app);
  });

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
