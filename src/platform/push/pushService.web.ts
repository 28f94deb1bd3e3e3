import { callVendorService } from '../vendors/vendorService';
import { socketName } from './pushSocket';

/** A page has no icon of its own, and shows pushes only while it is open. */
export async function preparePushes(): Promise<void> {}

/** Tells the push service for whom this page gets pushes; null for nobody. */
export async function setPushUser(user: string | null): Promise<void> {
  await callVendorService('push/user', { body: { user, socket: socketName } });
}
