import { useSyncExternalStore } from 'react';

import { eventBus } from '@/hub/eventBus';
import { NavigationService } from '@/hub/NavigationService';

const readRouteName = () => NavigationService.getCurrentRoute()?.name ?? '';

/** The name of the screen in front, however deep it is nested. */
export const useCurrentRouteName = () =>
  useSyncExternalStore(eventBus.subscribeNavStateChange, readRouteName);
