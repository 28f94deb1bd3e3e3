/** Whose data the storage is for, and since when. */
export type StorageClaim = { owner: string | null; since: number };

/** The app runs once on a phone, so nobody disputes its storage. */
export const readStorageClaim = (): StorageClaim | undefined => undefined;

export function claimStorage(_owner: string | null): void {}
