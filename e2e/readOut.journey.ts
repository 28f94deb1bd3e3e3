import { after, test } from 'node:test';

import { closeBrowser, openArticle, signIn, withApp } from './harness';
import { getRestingBox } from './waits';

after(closeBrowser);

test('a voice reads one article after the other, and the sheet follows it', () =>
  withApp({ size: 'phone' }, async (app) => {
    const { page } = app;
    await signIn(page);
    const headlines = page.getByTestId('news-item');
    await headlines.nth(2).waitFor();
    const [, second = '', third = ''] = await headlines.allTextContents();

    const player = page.getByTestId('audio-player');
    await page.getByTestId('read-out-icon').first().click();
    await player.getByLabel('pause').waitFor();

    // An article takes over the voice from the feed.
    await openArticle(page, 1);
    /** Only on the current page, as its neighbours are drawn as well. */
    const onPage = (testId: string) =>
      page.getByRole('dialog').locator(`[data-testid="${testId}"]:not([inert] *)`);
    await onPage(second).waitFor();
    await player.waitFor({ state: 'detached' });
    await onPage('read-out-icon').click();
    await player.getByLabel('pause').waitFor();

    await player.getByLabel('next').click();
    await onPage(third).waitFor();
    await player.getByLabel('pause').waitFor();
    // The whole text is read, even if it arrives after the voice was started.
    await player
      .getByTestId('audio-duration')
      .filter({ hasText: /^\/ [1-9]:\d\d$/ })
      .waitFor();

    // A chosen language is read in place of the last one, and the list goes on from there.
    await player.getByLabel('previous').click();
    // On a sheet that is still turning, the pointer would turn it to another article.
    await getRestingBox(onPage(second));
    await player.getByLabel('pause').waitFor();
    await page.getByText('ES', { exact: true }).click();
    await onPage(second).waitFor({ state: 'detached' });
    await player.getByLabel('pause').waitFor();
    await player.getByLabel('next').click();
    await onPage(third).waitFor();

    // It goes on while a related article is looked at, and afterwards.
    const related = page.getByRole('dialog').nth(1);
    await onPage('related-news-item').first().click();
    await related.getByTestId('article-body').first().waitFor();
    await page.keyboard.press('Escape');
    await related.waitFor({ state: 'detached' });
    await player.getByLabel('pause').waitFor();

    await onPage('close-button-icon').click();
    await player.waitFor({ state: 'detached' });
  }));
