import {
  type ComponentType,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useState,
} from 'react';

import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { Fault } from '@/components/feedback/Fault';
import { SwipeRowCoordinator } from '@/components/rows/SwipeRowCoordinator';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { SetAsideContext } from '@/hooks/context/useIsSetAside';
import { ShowingContext } from '@/hooks/context/useUnsavedWork';
import { eventBus } from '@/hub/eventBus';
import { Overlays } from '@/hub/names';
import { navigationRef, NavigationService } from '@/hub/NavigationService';
import type { DismissOptions, OverlayManagerHandle, OverlayProps } from '@/hub/overlays';
import { isOpenRoute } from '@/hub/routeStateHelpers';
import { setUnsaved } from '@/hub/unsavedScreens';
import { runOnNextFrame } from '@/platform/device/appLife';

import {
  DRAW_TIME,
  firstLayers,
  getForms,
  holdsWork,
  isInFront,
  type OverlayLayer,
  returnForms,
  setFormsAside,
} from './overlayLayers';
import { type OverlayStack, removeOverlay, showOverlay, updateTop } from './overlayStack';
import { type OverlayTable, signInOverlays } from './signInOverlays';

/** Whatever covers a form has come by then. */
const PATIENCE = 1000;

const hideNotice = () => NavigationService.getNotificationManager()?.hide();

export type OverlayManagerProps = {
  /** Receives the handle with which the whole app shows overlays. */
  ref?: Ref<OverlayManagerHandle>;
  /** True for all hosts but the first; their overlays are above those of the first one. */
  multiOverlay: boolean;
  /** Undefined until it is loaded. An overlay that is requested before is shown afterwards. */
  overlays: Partial<OverlayTable> | undefined;
};

/**
 * Shows the top one of a stack of overlays above the app's screens. Forms that were set aside stay
 * mounted meanwhile.
 */
export function OverlayManager({ ref, multiOverlay, overlays }: OverlayManagerProps) {
  const [layers, setLayers] = useState(firstLayers);
  const stack = layers.find(isInFront)?.stack ?? [];

  /** What the first host shows below the overlays of this one. */
  const getBelow = () => {
    const below = multiOverlay ? NavigationService.getOverlayManager() : null;
    return below?.activeOverlays.map(({ showing }) => showing) ?? [];
  };
  const lookForReturn = () =>
    setLayers((current) => returnForms(current, NavigationService.getState(), getBelow()));
  const handleStep = useEffectEvent(lookForReturn);
  const isWaitedFor = layers.length > 1;
  useEffect(() => {
    if (!isWaitedFor) return undefined;
    // The events of the app would leave out a step from one price to another.
    return navigationRef.current?.addListener('state', () => handleStep());
  }, [isWaitedFor]);
  const shown = stack.at(-1)?.showing;
  // The second host lies above this one, and its forms also wait for what is shown here.
  useEffect(() => {
    if (!multiOverlay) NavigationService.getMultiOverlayManager()?.returnForms();
  }, [multiOverlay, shown]);

  const change = (step: (stack: OverlayStack) => OverlayStack, isMeant = isInFront) =>
    setLayers((current) => {
      const layer = current.find(isMeant);
      const stack = layer && step(layer.stack);
      if (!stack || stack === layer.stack) return current;
      return current.map((other) => (other === layer ? { ...layer, stack } : other));
    });

  useImperativeHandle(ref, () => {
    // Set until the forms are drawn aside. An offer that opens a link calls twice before that.
    let waiting: OverlayLayer['waiting'];
    return {
      show(request) {
        hideNotice();
        runOnNextFrame(() => SwipeRowCoordinator.closeAll());
        // First, so that an overlay which this one covers can still keep its place in its params.
        eventBus.emitOverlayStateChange({ id: request.id, params: request.params });
        change((current) => showOverlay(current, request));
      },
      hide(options = {}) {
        change((current) => removeOverlay(current, options));
        // Whoever makes room for something else shows that first.
        setTimeout(lookForReturn, DRAW_TIME);
      },
      setFormsAside() {
        const ground = NavigationService.getCurrentRoute()?.key;
        if (waiting || ground === undefined || getForms(stack).length === 0) return;
        waiting = { ground, below: getBelow() };
        // Their screen must stay, too.
        if (holdsWork(stack)) setUnsaved(waiting, ground);
        setLayers((current) => setFormsAside(current, waiting));
        // What was meant to come may not do so. A picture comes, but does not announce its end.
        const look = () => {
          if (NavigationService.getModalImageManager()?.isOpen) setTimeout(look, PATIENCE);
          else lookForReturn();
        };
        setTimeout(look, PATIENCE);
      },
      returnForms() {
        const state = NavigationService.getState();
        if (waiting && state && isOpenRoute(state, waiting.ground, true)) setUnsaved(waiting);
        lookForReturn();
      },
      updateParams: (id, values) => change((current) => updateTop(current, id, values)),
      activeOverlays: stack.map(({ request, showing }) => ({ ...request, showing })),
    };
  });

  return layers.map((layer) => (
    <Layer
      key={layer.key}
      layer={layer}
      multiOverlay={multiOverlay}
      onHide={(options, showing) => {
        change(
          (current) => removeOverlay(current, options, showing),
          ({ key }) => key === layer.key,
        );
        lookForReturn();
      }}
      table={overlays ?? signInOverlays}
    />
  ));
}

type LayerProps = Pick<OverlayManagerProps, 'multiOverlay'> & {
  layer: OverlayLayer;
  table: Partial<OverlayTable>;
  onHide: (options: DismissOptions, showing: symbol) => void;
};

/** The top one of the overlays that lie over one screen. */
function Layer({ layer, multiOverlay, table, onHide }: LayerProps) {
  const { stack, waiting } = layer;
  const [visibleId, setVisibleId] = useState<string>();
  const top = stack.at(-1);
  const getOverlay = top && table[top.request.id];
  const topId = getOverlay && top.request.id;
  const showing = top?.showing;

  useEffect(() => waiting && (() => setUnsaved(waiting)), [waiting]);

  // A new overlay is first drawn hidden and made visible a moment later, so that it can slide in.
  useEffect(() => {
    if (!topId) return;
    const timer = setTimeout(() => setVisibleId(topId), 0);
    return () => {
      clearTimeout(timer);
      setVisibleId(undefined);
    };
  }, [topId]);

  if (!topId || !showing) return null;

  // An overlay closes itself alone, even if its work ends when another one is in front.
  const dismiss: OverlayProps['onDismiss'] = (argument) => {
    const options = argument && typeof argument === 'object' ? argument : {};
    eventBus.emitOverlayStateChange({ id: Overlays.CloseOverlay, params: options });
    hideNotice();
    top.request.params?.onDismiss?.();
    onHide(options, showing);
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
    <SetAsideContext value={Boolean(waiting)}>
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
        <ShowingContext value={showing}>
          <Overlay {...inputs} {...hostInputs} />
        </ShowingContext>
      </ErrorBoundary>
    </SetAsideContext>
  );
}
