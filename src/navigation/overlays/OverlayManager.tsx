import { type ComponentType, type Ref, useEffect, useImperativeHandle, useState } from 'react';

import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { Fault } from '@/components/feedback/Fault';
import { SwipeRowCoordinator } from '@/components/rows/SwipeRowCoordinator';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { eventBus } from '@/hub/eventBus';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { DismissOptions, OverlayManagerHandle, OverlayProps } from '@/hub/overlays';
import { runOnNextFrame } from '@/platform/device/appLife';

import { type OverlayStack, removeOverlay, showOverlay, updateTop } from './overlayStack';
import { type OverlayTable, signInOverlays } from './signInOverlays';

const hideNotice = () => NavigationService.getNotificationManager()?.hide();

export type OverlayManagerProps = {
  /** Receives the handle with which the whole app shows overlays. */
  ref?: Ref<OverlayManagerHandle>;
  /** True for all hosts but the first; their overlays are above those of the first one. */
  multiOverlay: boolean;
  /** Undefined until it is loaded. An overlay that is requested before is shown afterwards. */
  overlays: Partial<OverlayTable> | undefined;
};

/** Shows the top one of a stack of overlays above the app's screens. */
export function OverlayManager({ ref, multiOverlay, overlays }: OverlayManagerProps) {
  const [stack, setStack] = useState<OverlayStack>([]);
  const [visibleId, setVisibleId] = useState<string>();

  const top = stack.at(-1);
  const table: Partial<OverlayTable> = overlays ?? signInOverlays;
  const getOverlay = top && table[top.request.id];
  const topId = getOverlay && top.request.id;
  const showing = top?.showing;

  const hide = (options: DismissOptions = {}, own?: symbol) =>
    setStack((current) => removeOverlay(current, options, own));

  useImperativeHandle(ref, () => ({
    show(request) {
      hideNotice();
      runOnNextFrame(() => SwipeRowCoordinator.closeAll());
      eventBus.emitOverlayStateChange({ id: request.id, params: request.params });
      setStack((current) => showOverlay(current, request));
    },
    hide: (options) => hide(options),
    updateParams: (id, values) => setStack((current) => updateTop(current, id, values)),
    activeOverlays: stack.map(({ request, showing }) => ({ ...request, showing })),
  }));

  // A new overlay is first drawn hidden and made visible a moment later, so that it can slide in.
  useEffect(() => {
    if (!topId) return;
    const timer = setTimeout(() => setVisibleId(topId), 0);
    return () => {
      clearTimeout(timer);
      setVisibleId(undefined);
    };
  }, [topId]);

  if (!topId) return null;

  // An overlay closes itself alone, even if its work ends when another one is in front.
  const dismiss: OverlayProps['onDismiss'] = (argument) => {
    const options = argument && typeof argument === 'object' ? argument : {};
    eventBus.emitOverlayStateChange({ id: Overlays.CloseOverlay, params: options });
    hideNotice();
    top.request.params?.onDismiss?.();
    hide(options, showing);
  };

  const inputs = {
    ...top.request.params,
    visible: visibleId === topId,
    onDismiss: dismiss,
  };

  // The request and the table were both checked against the params of this id.
  const Overlay = getOverlay() as ComponentType<object>;
  const hostInputs = topId === Overlays.NewsDetails ? {} : { multiOverlay };
  return (
    <ErrorBoundary
      key={topId}
      name={topId}
      renderFallback={(retry) => (
        <BottomSheet
          multiOverlay={multiOverlay}
          onDismiss={dismiss}
          visible={inputs.visible}
          withCloseButton
        >
          <Fault onRetry={retry} />
        </BottomSheet>
      )}
      resetKey={showing}
    >
      <Overlay {...inputs} {...hostInputs} />
    </ErrorBoundary>
  );
}
