import type { StorageClaim } from './storageClaim';

// Not among the other items: a page that is being left cannot wait for an answer before it writes.
const key = 'tavrin/storage_claim';

/** All tabs of a browser share one storage. It is for the user who has signed in last. */
export function readStorageClaim(): StorageClaim | undefined {
  const [since, owner] = localStorage.getItem(key)?.split(' ') ?? [];
  return since ? { owner: owner || null, since: Number(since) } : undefined;
}

export function claimStorage(owner: string | null): void {
  const claim = readStorageClaim();
  if (claim?.owner === owner) return;
  localStorage.setItem(key, `${Math.max(Date.now(), (claim?.since ?? 0) + 1)} ${owner ?? ''}`);
}
