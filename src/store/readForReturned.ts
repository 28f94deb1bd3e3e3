import { call } from 'typed-redux-saga';

/**
 * Whoever has come back to a load that is on its way gets one of his own if it fails, without a word
 * about the first.
 */
export function* readForReturned<Answer>(read: () => Promise<Answer>, hasReturned: () => boolean) {
  try {
    return yield* call(read);
  } catch (error) {
    if (!hasReturned()) throw error;
    return yield* call(read);
  }
}
