import { appleConnectivity } from '@/platform/companionWatch';

/** The home-screen widgets show the news too. */
export const reloadWidgets = async () => {
  await appleConnectivity?.reloadWidgets().catch(() => {});
};
