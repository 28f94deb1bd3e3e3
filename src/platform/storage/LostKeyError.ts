/** The key that opens the stored credentials is gone for good; trying again will not help. */
export class LostKeyError extends Error {
  /** Removes what can no longer be read. */
  readonly discard: () => Promise<void>;

  constructor(discard: () => Promise<void>) {
    super('The key of the stored credentials is gone');
    this.discard = discard;
  }
}
