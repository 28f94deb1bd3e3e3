import { useEffect, useEffectEvent, useState } from 'react';

export type SaveStage = 'none' | 'running' | 'done' | 'failed';

/**
 * For a form that stays open with its values until the service has accepted them. `stage` may also
 * be that of another form, so only a save that this one has begun counts.
 */
export function useSaveStage(stage: SaveStage, onDone: () => void) {
  const [isSent, setIsSent] = useState(false);
  const isSaving = isSent && stage === 'running';

  const end = useEffectEvent(() => {
    if (stage === 'done') onDone();
  });
  useEffect(() => {
    if (isSent && !isSaving) end();
  }, [isSent, isSaving]);

  /** Call it right after the save was dispatched. */
  return { isSaving, isSent, setSent: () => setIsSent(true) };
}
