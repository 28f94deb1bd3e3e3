import { put, takeEvery } from 'typed-redux-saga';

import { tellNotReordered } from '../notices';
import type { RecordKind } from './createRecordKind';
import type { ItemChange } from './itemChanges';

/**
 * Reports a refused change as a failure of its kind. A refused new order needs no notice, because
 * the user sees the rows move back.
 */
export function* reportRefusals<Name extends string, Item, About>(
  { actions }: RecordKind<Name, Item, ItemChange<About>>,
  { tellsOfOrder = true } = {},
) {
  yield* takeEvery(actions.refused, function* ({ payload: { change, error } }) {
    if (change.kind !== 'sort') yield* put(actions.fetchFail(error));
    else if (tellsOfOrder) tellNotReordered();
  });
}
