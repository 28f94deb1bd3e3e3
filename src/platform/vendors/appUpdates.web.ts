import type { InstalledUpdate } from './appUpdates';

/** A browser gets the newest code by loading the page. */
export async function installAvailableUpdate(): Promise<void> {}

export async function getCodePushMetaData(): Promise<InstalledUpdate | null> {
  return null;
}
