import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';

import type { RunningService } from '../service/startService';

let browser: Promise<Browser> | undefined;

const args = [
  // A journey leaves its page after seconds. Code that runs a few thousand times in them is not
  // worth the threads that would make it faster, which other journeys need.
  '--js-flags=--invocation-count-for-maglev=30000 --invocation-count-for-maglev-osr=10000 --invocation-count-for-turbofan=200000',
  // The pages of a profile share one process, which knows the app's code from the page before.
  '--process-per-site',
];

/**
 * A browser profile for one journey after the other. Each finds it as new, but the browser need not
 * read and compile the app again, which costs as much as a quarter of a journey.
 */
export class Profile {
  /** The app's code is known by its address: the next service takes the port of the last. */
  port = 0;
  private address = '';
  /** Shows nothing, and keeps the process alive while no journey has a page. */
  private keeper?: Page;

  constructor(private readonly context: BrowserContext) {}

  async openPage({ address, port }: RunningService) {
    this.port = port;
    this.address = address;
    if (!this.keeper) {
      this.keeper = await this.context.newPage();
      await this.keeper.route('**', (route) => route.fulfill({ contentType: 'text/html' }));
      await this.keeper.goto(address);
    }
    // A page that another one opens needs no process of its own.
    const opened = this.keeper.waitForEvent('popup');
    await this.keeper.evaluate(() => {
      window.open('about:blank');
    });
    return opened;
  }

  /** Removes what the journey has left behind, and leaves the profile to the next one. */
  async leave() {
    const { context, keeper } = this;
    if (!keeper) return;
    await Promise.all(context.pages().map((page) => (page === keeper ? undefined : page.close())));
    const session = await context.newCDPSession(keeper);
    await session.send('Storage.clearDataForOrigin', {
      origin: this.address,
      storageTypes: 'all',
    });
    await session.send('Network.clearBrowserCache');
    await session.detach();
    await context.clearCookies();
    await context.setOffline(false);
    free.push(this);
  }

  end() {
    return this.context.close();
  }
}

const free: Profile[] = [];

export async function takeProfile() {
  const known = free.pop();
  if (known) return known;
  browser ??= chromium.launch({
    executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium',
    args,
  });
  const context = await (
    await browser
  ).newContext({
    viewport: { width: 390, height: 844 },
    locale: 'en-US',
    timezoneId: 'UTC',
    hasTouch: true,
  });
  // Patience costs nothing on a quiet machine, and a busy one needs it.
  context.setDefaultTimeout(60_000);
  return new Profile(context);
}

export async function closeBrowser() {
  free.length = 0;
  await (await browser)?.close();
  browser = undefined;
}
