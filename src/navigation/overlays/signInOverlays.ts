import type { ComponentType } from 'react';

import { OfflineDialog } from '@/auth/offline/OfflineDialog';
import { TACSheet } from '@/auth/terms/TACSheet';
import { PromptDialog } from '@/components/dialogs/PromptDialog';
import { Overlays } from '@/hub/names';
import type { OverlayInputs, OverlayName } from '@/hub/overlays';

export type OverlayTable = { [Id in OverlayName]: () => ComponentType<OverlayInputs<Id>> };

/** The overlays that a sign-in needs, even on a bad connection. */
export const signInOverlays = {
  [Overlays.OfflineDialog]: () => OfflineDialog,
  [Overlays.PromptDialog]: () => PromptDialog,
  [Overlays.TermsAndConditions]: () => TACSheet,
} satisfies Partial<OverlayTable>;
