import {
  checkForUpdateAsync,
  createdAt,
  fetchUpdateAsync,
  isEmbeddedLaunch,
  isEnabled,
  reloadAsync,
  updateId,
} from 'expo-updates';

export type InstalledUpdate = {
  id: string;
  /** What the support screen shows behind the build number. */
  label: string;
};

/** Looks for an update of the app's code and, when there is one, restarts into it at once. */
export async function installAvailableUpdate(): Promise<void> {
  if (!isEnabled) return;
  const { isAvailable } = await checkForUpdateAsync();
  if (!isAvailable) return;
  const { isNew } = await fetchUpdateAsync();
  if (isNew) await reloadAsync();
}

/** The update that is running, or null when it is the code that came with the build. */
export async function getCodePushMetaData(): Promise<InstalledUpdate | null> {
  if (!isEnabled || isEmbeddedLaunch || !updateId) return null;
  const label = createdAt?.toISOString().slice(0, 16).replace('T', ' ') ?? updateId.slice(0, 8);
  return { id: updateId, label };
}
