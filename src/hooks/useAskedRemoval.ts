import { type EventArg, type NavigationAction, NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent } from 'react';

import { isStepBack } from '@/hub/isStepBack';
import { askToLeave } from '@/services/askToLeave';

type Removal = EventArg<'beforeRemove', true, { action: NavigationAction }>;

/**
 * For a screen, or a part of one, that holds unsaved work: asks before a step back takes it away.
 * `onLeave` is called before it goes, whatever the reason.
 */
export function useAskedRemoval(isUnsaved: boolean, onLeave?: () => void) {
  // Undefined in a sheet, where `usePreventRemove` would fail.
  const navigation = use(NavigationContext);

  const handleRemoval = useEffectEvent((event: Removal) => {
    if (!isUnsaved) return;
    event.preventDefault();
    const { action } = event.data;
    const leave = () => {
      onLeave?.();
      navigation?.dispatch(action);
    };
    if (isStepBack(action)) askToLeave(leave);
    else leave();
  });
  useEffect(
    () => navigation?.addListener('beforeRemove', (event) => handleRemoval(event)),
    [navigation],
  );
}
