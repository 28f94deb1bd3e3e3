import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useState } from 'react';

import { useFilterContext } from './FilterContext';

export type Update<Values> = Values | ((values: Values) => Values);

type FilterDraftOptions<Values> = {
  /** Called at the start, and after each change of the stored or the local values. */
  onChange: (stored: Values, local: Values) => void;
  /** Called when "Done" has accepted the draft. */
  onDone?: (local: Values) => void;
  /** Merges the draft into the local values; entry by entry unless given. */
  merge?: (local: Values, draft: Values) => Values;
  /** Whether the draft holds nothing new; compares all of it unless given. */
  isSame?: (draft: Values, local: Values) => boolean;
  /** Brings the local values up to date when the stored ones change while the sheet is open. */
  follow?: (local: Values, stored: Values, previous: Values) => Values;
};

/**
 * The three stages of the values of a filter sheet. `draft` is being edited on an open screen,
 * "Done" makes it `local`, and "Apply" passes the local values to their owner, from whom they come
 * back as `stored`. A sheet that applies changes at once has no draft.
 */
export function useFilterDraft<Values extends object>(
  given: Values,
  {
    onChange,
    onDone,
    merge = (current, draft) => ({ ...current, ...draft }),
    isSame = dequal,
    follow,
  }: FilterDraftOptions<Values>,
) {
  const { isAutoApply, setIsButtonDisabled, addSubmitButtonListener } = useFilterContext();
  const [stored, setStored] = useState(given);
  const [local, setLocal] = useState(given);
  const [draft, setDraft] = useState(given);

  // Selectors may create an equal record at each call.
  if (!dequal(stored, given)) {
    setStored(given);
    if (follow) setLocal(follow(local, given, stored));
  }

  const report = useEffectEvent(onChange);
  useEffect(() => report(stored, local), [stored, local]);

  const isUnchanged = isSame(draft, local);
  useEffect(() => setIsButtonDisabled(isUnchanged), [isUnchanged, setIsButtonDisabled]);

  const submit = useEffectEvent(() => {
    const merged = merge(local, draft);
    setLocal(merged);
    onDone?.(merged);
  });
  useEffect(() => {
    addSubmitButtonListener(() => () => submit());
    return () => addSubmitButtonListener(() => null);
  }, [addSubmitButtonListener]);

  return { local, draft, setLocal, setDraft: isAutoApply ? setLocal : setDraft };
}
