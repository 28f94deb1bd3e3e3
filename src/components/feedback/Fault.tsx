import { use } from 'react';

import { getStore } from '@/hub/appStore';
import { Observable } from '@/hub/Observable';
import { forceNetworkCheck } from '@/platform/network/reachability';
import { dropCopies } from '@/store/dropCopies';
import { isOfflineMode } from '@/store/user/selectors';

import { Error } from './Error';
import { PictureContext } from './selfRetry';

declare module '@/hub/topics' {
  interface TopicPayloads {
    /** The user tries again to draw what failed, after its stored copy was dropped. */
    'fault-retry': undefined;
  }
}

const canLoad = async () =>
  !isOfflineMode(getStore().getState()) && (await forceNetworkCheck().catch(() => false));

/**
 * Shown in place of what could not be drawn. The cause may be a stored copy that would fail again,
 * so "Retry" drops all copies, unless there is no connection to load them anew.
 */
export function Fault({ onRetry }: { onRetry: () => void }) {
  const handleRetry = async () => {
    if (await canLoad()) getStore().dispatch(dropCopies());
    Observable.notify('fault-retry');
    onRetry();
  };
  // On a screen, copies that can be read offline go only by a press.
  const isPressed = use(PictureContext) === undefined;
  return <Error isRefused={isPressed} onRetry={handleRetry} testId="fault" />;
}
