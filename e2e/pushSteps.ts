import type { App } from './harness';
import { inFront } from './steps';

/** Presses the banner of a push, looks at its price, and goes back. */
export async function lookAtPush({ page, control }: App) {
  const extras = { dataType: 'Pricing', symbol: 'PCX001' };
  await control('POST', 'push', { type: 'received', extras });
  await page.getByTestId('push-banner').getByText('Dubai').click();
  await inFront(page, 'price-profile-summary').getByText('Assessed Date').waitFor();
  await inFront(page, 'back-button-icon').click();
}
