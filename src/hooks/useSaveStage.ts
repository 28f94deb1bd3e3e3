import { dequal } from 'dequal';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { getStore } from '@/hub/appStore';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { isOfflineMode } from '@/store/user/selectors';

import { useIsSetAside } from './context/useIsSetAside';

/** Tells the form from which a save was sent how that has ended. */
export type OnSaveEnd = (isSaved: boolean) => void;

/** In offline mode no failure shows a notice, but here the user has pressed a button and waits. */
function tellIfOffline() {
  if (!isOfflineMode(getStore().getState())) return;
  NavigationService.getNotificationManager()?.show({ message: t('common.error.errorNetwork') });
}

/**
 * For a form that stays open with its values until the service has accepted them. Each form knows
 * only its own saves: one that has been closed meanwhile hears of no end, and closes no other. If it
 * changes a record, give its values too: it then stays for what was changed during the save.
 */
export function useSaveStage(onDone: () => void, values?: unknown) {
  const [stage, setStage] = useState<'none' | 'running' | 'done' | 'failed'>('none');

  const isSetAside = useIsSetAside();
  const sent = useRef<unknown>(undefined);
  const close = useEffectEvent(() => {
    if (dequal(values, sent.current)) onDone();
  });
  useEffect(() => {
    // A form that is set aside closes when it returns, and leaves alone what is in front.
    if (stage === 'done' && !isSetAside) close();
  }, [stage, isSetAside]);

  return {
    stage,
    isSaving: stage === 'running',
    /** Call it when a save is sent. What it returns goes with the save. */
    begin(): OnSaveEnd {
      sent.current = values;
      setStage('running');
      return (isSaved) => {
        setStage(isSaved ? 'done' : 'failed');
        if (!isSaved) tellIfOffline();
      };
    },
  };
}
