import type { NavigationParts } from '@/navigation/registry';

/** Every overlay by its id, evaluated when it is first shown, as the screens are. */
export const overlays: NavigationParts['overlays'] = {};
