import {
  type NavigationState,
  type PartialState,
  useIsFocused,
  useRoute,
} from '@react-navigation/native';
import { useSyncExternalStore } from 'react';

import { eventBus } from '@/hub/eventBus';
import { NavigationService } from '@/hub/NavigationService';

type State = NavigationState | PartialState<NavigationState> | undefined;

const leadsTo = (state: State, key: string): boolean =>
  Boolean(
    state?.routes.some(
      (route, index) =>
        (state.type === 'stack' || index === state.index) &&
        (route.key === key || leadsTo(route.state, key)),
    ),
  );

/** Whether the screen is in front, or only covered by screens that were pushed over it. */
export function useIsOnChosenTabs(): boolean {
  const { key } = useRoute();
  const isFocused = useIsFocused();
  return useSyncExternalStore(
    eventBus.subscribeNavStateChange,
    () => isFocused || leadsTo(NavigationService.getState(), key),
  );
}
