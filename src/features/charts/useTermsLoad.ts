import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';

import { useIsSetAside } from '@/hooks/context/useIsSetAside';

import { getSymbolDetailsStage } from './selectors';

/**
 * Loads the units and currencies of a sheet: when it opens, for another `subject`, and again when
 * another chart that was looked at meanwhile has taken them away.
 */
export function useTermsLoad(load: () => void, subject?: unknown) {
  const stage = useSelector(getSymbolDetailsStage);
  const isSetAside = useIsSetAside();
  const begun = useRef<{ subject: unknown }>(undefined);
  const begin = useEffectEvent(load);

  useEffect(() => {
    const isBegun = begun.current !== undefined && begun.current.subject === subject;
    if (isSetAside || (isBegun && stage !== 'none')) return;
    begun.current = { subject };
    begin();
  }, [isSetAside, stage, subject]);
}
