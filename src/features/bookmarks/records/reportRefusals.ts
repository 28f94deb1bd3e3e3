import { put, takeEvery } from 'typed-redux-saga';

import { tellNotReordered } from '../notices';
import type { RecordKind } from './createRecordKind';
import type { ItemChange } from './itemChanges';

/** A refused change is a failure of its kind. A refused order shows itself, as the rows go back. */
export function* reportRefusals<Name extends string, Item, About>(
  { actions }: RecordKind<Name, Item, ItemChange<About>>,
  { tellsOfOrder = true } = {},
) {
  yield* takeEvery(actions.refused, function* ({ payload: { change, error } }) {
    if (change.kind !== 'sort') yield* put(actions.fetchFail(error));
    else if (tellsOfOrder) tellNotReordered();
  });
}
