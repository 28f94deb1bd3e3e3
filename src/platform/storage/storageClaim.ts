/** Whose data the storage is for, and since when. */
export type StorageClaim = { owner: string | null; since: number };

/** Does nothing: on a phone no second copy of the app can write into the same storage. */
export const readStorageClaim = (): StorageClaim | undefined => undefined;

export function claimStorage(_owner: string | null): void {}
