/*
 * Takes the upstream data query through late and failing answers, and checks that a saved query
 * brings its data set with it. Faults are set through `control` before the menu is opened and
 * deleted before "Retry" is pressed. One test goes on to bookmark the result and open it again;
 * the other changes the data set by hand in between.
 */
import { after, test } from 'node:test';

import { closeBrowser, withNews } from './harness';
import { turnTo } from './steps';

after(closeBrowser);

test('a saved page of upstream data opens with its data set, and names it', () =>
  withNews({}, async ({ page, control }) => {
    const shown = (text: string | RegExp) =>
      page.getByText(text, { exact: true }).filter({ visible: true }).last();
    // The query is chosen before the data sets are known.
    await control('PUT', 'answers', [
      { path: 'endpoint-information', delay: 3000, times: 1 },
      { path: 'queryPanelFilters', status: 500 },
    ]);
    await page.getByTestId('tab-button-menu').click();
    await page
      .getByTestId(/^data-query-button/)
      .first()
      .click();
    await page.getByTestId('upstream-query-savedQuery').click();
    await shown(/^Retry$/i).waitFor();
    // The 500 has no `times`, so it would meet the retry as well if it were not deleted first.
    await control('DELETE', 'answers');
    await shown(/^Retry$/i).click();
    await shown('Permits to watch').click();
    await page.getByTestId('Done-btn').click();
    await shown('Well Permit').waitFor();
    await page.getByLabel('bookmark, Well Permit').click();
    await shown('Manage').click();

    await shown('Well Permit').click();
    // Checks the row of the data set itself, since the same words also appear as the name of the
    // bookmark.
    await page.getByTestId('upstream-query-dataSet').getByText('Well Permit').waitFor();
    await page.getByTestId('summary').click();
    await shown('250').waitFor();
  }));

test('a saved query can be chosen again once a data set was chosen by hand', () =>
  withNews({}, async ({ page, control }) => {
    const row = (member: string) => page.getByTestId(`upstream-query-${member}`);
    const choose = async (member: string, name: string) => {
      await row(member).click();
      await page.getByTestId('upstream-choice').getByText(name, { exact: true }).click();
      await page.getByTestId('Done-btn').click();
      // The row shows the new name only after the choice has been taken over, so the next choice
      // does not start too early.
      await row(member).getByText(name, { exact: true }).waitFor();
    };
    await control('PUT', 'answers', [{ path: 'endpoint-information', status: 500 }]);
    await page.getByTestId('tab-button-menu').click();
    await page
      .getByTestId(/^data-query-button/)
      .first()
      .click();
    // Playwright counts an element inside an `inert` part as visible, so those are left out
    // explicitly.
    const retry = page
      .getByText(/^Retry$/i)
      .and(page.locator(':not([inert] *)'))
      .filter({ visible: true });
    await retry.waitFor();
    // No data set is known, which does not mean that the user has chosen none. The tab asks again.
    await Promise.all([page.waitForResponse(/endpoint-information/), turnTo(page, 'summary')]);
    await retry.waitFor();
    await control('DELETE', 'answers');
    await retry.click();
    await page.getByText('No Upstream Data available').filter({ visible: true }).waitFor();
    await page.getByTestId('query').click();

    await choose('savedQuery', 'Permits to watch');
    await choose('dataSet', 'Rig Activity');
    // The same query as before, chosen a second time: it must put "Well Permit" back in place of
    // "Rig Activity" although its own name is unchanged.
    await choose('savedQuery', 'Permits to watch');
    await row('dataSet').getByText('Well Permit').waitFor();
  }));
