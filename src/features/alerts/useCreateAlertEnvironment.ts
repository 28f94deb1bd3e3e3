import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import type { AlertCreationEnvironment } from '@/hooks/context/alertsSlot';
import { useAlertsContext } from '@/hooks/context/useAlertsContext';

/** Tells the preview cards which list is in front. The last call wins. */
export function useCreateAlertEnvironment({
  loadStateSelector,
  dataSelector,
  data,
  loader,
}: AlertCreationEnvironment) {
  const isFocused = useIsFocused();
  const { setEnvironment } = useAlertsContext();

  useEffect(() => {
    if (isFocused) setEnvironment({ loadStateSelector, dataSelector, data, loader });
  }, [isFocused, setEnvironment, loadStateSelector, dataSelector, data, loader]);
}
