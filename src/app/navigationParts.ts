import { LMESessionConnector } from '@/auth/components/LMESessionConnector';
import { sessionStorage } from '@/auth/sessionStorage';
import { useLMESession } from '@/auth/useLMESession';
import { registerNavigation } from '@/navigation/registry';

import { overlays } from './overlays';
import { screens } from './screens';

/** What navigation shows and does in the name of the parts that stand above it. */
registerNavigation({
  screens,
  overlays,
  isSessionExpired: () => sessionStorage.isExpired(),
  useLMESession,
  LMESessionConnector,
});
