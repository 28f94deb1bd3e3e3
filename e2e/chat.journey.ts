/*
 * Drives the chat through a browser: questions go into a field of the page, while the answers
 * appear inside an iframe. Every test goes through openChat, which hands back a locator for that
 * iframe, and then works on both sides with page and chat. Waits for visible texts set the pace,
 * and what reached the server is read afterwards from the requests that the harness has recorded.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { closeBrowser, signIn, withApp, withNews } from './harness';
import { followLink } from './steps';
import { eventually, readAtRest } from './waits';

after(closeBrowser);

type Request = { path: string; body: object; headers: Record<string, string> };

/**
 * Goes from the menu to an accepted chat on one sector. It expects to be asked for acceptance, so
 * it cannot reopen a conversation that still goes on. After the wait for an example question,
 * callers may ask at once.
 */
async function openChat(page: Page, contentType: string) {
  await page.getByTestId('tab-button-menu').click();
  await page.getByRole('button', { name: 'VaveZE' }).click();
  await page.getByTestId('accept').click();
  await page.getByTestId(`sector-${contentType}`).click();
  const chat = page.getByTestId('chat-page').frameLocator('iframe');
  await chat.getByText(/^What is the price/).waitFor();
  return chat;
}

async function ask(page: Page, question: string) {
  await page.getByTestId('chat-input').fill(question);
  await page.getByLabel('submit').click();
}

test('an answer names its sources, shows its price, takes feedback, and ends with the chat', () =>
  withNews({ size: 'tablet' }, async ({ page, getRequests }) => {
    const chat = await openChat(page, 'Crude Oil Markets');
    await page.getByTestId('chat-input').fill('What does Dubai cost?');
    await page.keyboard.press('Enter');
    await chat.getByText(/^Dubai \(PCX001\) was assessed at \d/).waitFor();
    // Ready for the next question.
    await page.locator('[data-testid=chat-input]:focus').waitFor();
    await page.getByText('PCX001 - Dubai').waitFor();

    const data = [
      { time: '2024-03-01', value: 1111 },
      { time: '2024-03-04', value: 1234.5 },
    ];
    const message = {
      type: 'lightChart',
      data: { chartData: { mediumDescription: 'B - Other', data } },
    };
    // The script runs in the iframe, so window is that of the chat and not of the page. Without a
    // bridge the optional call does nothing, and the wait for the chart below fails instead.
    await chat
      .locator('body')
      .evaluate((_, text) => window.appBridge?.post(text), JSON.stringify(message));
    const chart = page.getByTestId('chat-chart').frameLocator('iframe');
    await chart.getByText(/1,?234\.5/).waitFor();
    // The message holds 1111 and 1234.5, so a label of the form 82.15 could not come from it.
    assert.equal(await chart.getByText(/^\d\d\.\d\d$/).count(), 0);

    await chat.getByRole('listitem').getByRole('button').first().click();
    await page
      .getByRole('dialog')
      .nth(1)
      .frameLocator('iframe')
      .locator('canvas')
      .first()
      .waitFor();
    await page.getByRole('button', { name: 'close dialog' }).last().click();

    await chat.getByText('Not helpful').click();
    assert.ok(await page.getByTestId('submitFeedback').isDisabled());
    await page.getByTestId('feedback-item-Other').click();
    // Listening starts before the click, or a quick answer could slip by unseen. The request must
    // mention tags, which keeps other responses from matching.
    const sent = page.waitForResponse((answer) => !!answer.request().postData()?.includes('tags'));
    await page.getByTestId('submitFeedback').click();
    await page.getByText('Thank you for your feedback.').waitFor();
    await sent;
    assert.deepEqual((await getRequests<Request>(/chatbot_responses/)).at(-1)?.body, {
      rating: 'negative',
      feedbackText: '',
      tags: [''],
    });

    await page.getByRole('button', { name: 'close dialog' }).click();
    await page.getByTestId('btn-cancel').click();
    // The tags must show as typed. Were they rendered as markup, the text would be just zzz and
    // the wait below would time out.
    await ask(page, '<b>zzz</b>');
    await chat.getByText('<b>zzz</b>').waitFor();
    await chat.getByText(/^I found nothing/).waitFor();
    assert.equal(await page.getByTestId('chat-chart').count(), 0);

    await page.getByRole('button', { name: 'close dialog' }).click();
    await page.getByTestId('btn-close').click();
    // Being asked to accept again is the sign that the chat has ended; one that goes on shows its
    // answers right away.
    await page.getByRole('button', { name: 'VaveZE' }).click();
    await page.getByTestId('accept').waitFor();
  }));

test('who rates an earlier answer stays with it, and a new question leads to the end', () =>
  withNews({}, async ({ page }) => {
    const chat = await openChat(page, 'Crude Oil Markets');
    const link = page.getByText('View in Advanced Charting');
    // Looks at the top edge only. In a window 800 high, a y of 790 is in sight and 810 is not; an
    // element without a box counts as out of sight through the -1.
    const isInSight = async (element: Locator) => {
      const { y } = (await element.boundingBox()) ?? { y: -1 };
      return y > 0 && y < (page.viewportSize()?.height ?? 0);
    };
    await ask(page, 'What is the price of Dated Brent?');
    await link.waitFor();
    await ask(page, 'What does Dubai cost?');
    await page.getByText('PCX001 - Dubai').waitFor();

    const question = chat.getByText('What is the price of Dated Brent?');
    // The list may still be scrolling to the end.
    await eventually(async () => {
      await question.scrollIntoViewIfNeeded();
      assert.ok(await readAtRest(page, () => isInSight(question)));
    });
    // A rating that cannot be sent adds a line to the conversation.
    await page.route(/chatbot_responses/, (route) => route.abort());
    // A real click would first scroll the button into view and so move the list whose position is
    // being checked. The exact match keeps "Not helpful" out, as getByText otherwise finds parts
    // of a text and ignores case.
    await chat.getByText('Helpful', { exact: true }).first().dispatchEvent('click');
    await chat.getByText('Your feedback could not be sent.').waitFor();
    assert.ok(await readAtRest(page, () => isInSight(question)));

    await ask(page, 'Show me a chart of Dated Brent');
    await page.getByText(/^\w+ - Dated Brent$/).waitFor();
    await eventually(async () => assert.ok(await isInSight(link)));
  }));

test('the chart of an answer opens over the chat, which goes on until the user ends it', () =>
  withNews({}, async ({ page, getRequests }) => {
    const chat = await openChat(page, 'Crude Oil Markets');
    const chart = page.getByTestId('advanced-chart').frameLocator('iframe');
    const seeAnswers = async () => {
      await chat.getByText(/^Dated Brent .* was assessed at/).waitFor();
      await chat.getByText(/^Dubai .* was assessed at/).waitFor();
      await page.getByText('PCX001 - Dubai').waitFor();
    };
    await ask(page, 'What is the price of Dated Brent?');
    await chat.getByText('Not helpful').waitFor();
    await ask(page, 'What does Dubai cost?');
    await seeAnswers();
    await chat.getByText('Helpful', { exact: true }).first().click();
    await page.getByText('Thank you for your feedback.').waitFor();

    await page.getByText('View in Advanced Charting').click();
    await chart.locator('.legend', { hasText: 'Dubai' }).waitFor();
    await page.getByTestId('chat-page').waitFor({ state: 'detached' });
    // The chart has sheets of its own.
    await page.getByTestId('ac-context-menu-button-icon').click();
    await page.getByText('Export Data').waitFor();
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    await page.getByTestId('back-button-icon').last().click();
    await seeAnswers();
    await chat.getByRole('button', { name: 'Helpful', exact: true, pressed: true }).waitFor();

    // A link closes the sheet, but keeps the conversation, and the question that is being typed.
    await page.getByTestId('chat-input').fill('And Dated Brent?');
    await followLink(page, 'landingpage?path=heards');
    await page.getByTestId('chat-page').waitFor({ state: 'detached' });
    await page.getByTestId('tab-button-menu').click();
    await page.getByRole('button', { name: 'VaveZE' }).click();
    await seeAnswers();
    // Nothing is typed here: the question submitted is the one filled in before the link was
    // followed.
    await page.getByLabel('submit').click();
    await chat.getByText('And Dated Brent?').waitFor();
    await chat.getByText('Not helpful').nth(2).waitFor();
    // Leaving the chat twice must not start a second conversation; the three chat requests are the
    // three questions.
    assert.equal((await getRequests(/api\/conversation$/)).length, 1);
    assert.equal((await getRequests(/api\/chat$/)).length, 3);
  }));

test('lost examples and answers are asked for again, with a new token if the old one has run out', () =>
  withApp({}, async ({ page, control, getRequests }) => {
    await signIn(page);
    await control('PUT', 'answers', [{ path: '/api/conversation', status: 500, times: 1 }]);
    // Not awaited yet: openChat waits for an example, which comes only after "Try again" has been
    // pressed. Awaiting it here would block that press.
    const opened = openChat(page, 'LNG');
    await page.getByTestId('chat-page').frameLocator('iframe').getByText('Try again').click();
    const chat = await opened;
    await control('PUT', 'answers', [{ path: '/api/chat', status: 500, times: 1 }]);
    await ask(page, 'What is the latest news on LNG?');
    await chat.getByText('Try again').waitFor();

    // Puts Date.now of the page forward by 3,500 seconds, a little over 58 minutes. The old
    // function is passed in as now, since calling Date.now inside its own replacement would
    // recurse without end.
    await page.evaluate('Date.now = ((now) => () => now() + 3_500_000)(Date.now)');
    await chat.getByText('Try again').click();
    await chat.getByText('Not helpful').waitFor();

    const asked = await getRequests<Request>(/api\/chat$/);
    assert.deepEqual(
      asked.map(({ path }) => path),
      ['/api/chat', '/api/chat'],
    );
    // Different headers mean that the repeat did not reuse the token of the failed request.
    assert.notEqual(asked[1].headers.authorization, asked[0].headers.authorization);
  }));
