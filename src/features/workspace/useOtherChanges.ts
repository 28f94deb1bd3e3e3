import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useRef } from 'react';

/**
 * For a widget with a state of its own, such as a page: calls `show` when another device has changed
 * its data. Pass to the returned function what the widget itself has changed, before it is saved; it
 * returns what was shown until then.
 */
export function useOtherChanges<Data>(data: Data, show: (before: Data) => void) {
  const known = useRef(data);
  const compare = useEffectEvent(() => {
    const before = known.current;
    known.current = data;
    if (!dequal(data, before)) show(before);
  });
  useEffect(() => compare(), [data]);

  return (own: Data) => {
    const before = known.current;
    known.current = own;
    return before;
  };
}
