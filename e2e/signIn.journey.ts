import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, openApp, signIn } from './harness';

after(closeBrowser);

for (const size of ['phone', 'tablet'] as const) {
  test(`a reader signs in and sees the news on a ${size}`, async () => {
    const app = await openApp({ size });
    try {
      await signIn(app.page);
      await app.page.getByTestId('news-item').first().waitFor();
    } finally {
      await app.close();
    }
  });
}

test('the sign-in form says that there is no connection, and works when it is back', async () => {
  const app = await openApp();
  try {
    await app.control('PUT', 'answers', [{ path: '/gettoken/token', drop: true }]);
    await signIn(app.page);
    const notice = app.page.getByText('No internet connection', { exact: false });
    await notice.first().waitFor();
    assert.equal(await app.page.getByTestId('news-item').count(), 0);
    await app.control('POST', 'reset');
    await app.page.reload();
    await signIn(app.page);
    await app.page.getByTestId('news-item').first().waitFor();
  } finally {
    await app.close();
  }
});
