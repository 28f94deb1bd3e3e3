import {
  type CSSProperties,
  type Ref,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { type BridgeMessage, frameScript } from './bridgeScript';
import { addScript, guardPage } from './pageDocument';
import { toCallValue } from './pageMessages';
import type { PageNeeds } from './pagePolicy';
import { usePageLife } from './usePageLife';

export type PageFrameHandle = {
  call(name: string, values: unknown[]): void;
};

type PageFrameProps = {
  ref?: Ref<PageFrameHandle>;
  html: string;
  injectedScript?: string;
  /** What the page may load. Without it, as for web pages, only the page's own policy applies. */
  needs?: PageNeeds;
  onText: (text: string) => void;
  onLink: (url: string) => void;
  /**
   * Called when something inside the page, such as a dialog, covers it, and when that has closed.
   */
  onCover?: (isCovered: boolean) => void;
  onLoadEnd?: () => void;
  onError?: (error: Error) => void;
  scrollEnabled?: boolean;
  title?: string;
  focusable?: boolean;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/** Browser frame around a page that the app has as text. The page gets no origin and no storage. */
export function PageFrame({
  html,
  injectedScript = '',
  needs,
  onError,
  testID,
  style,
  ...frame
}: PageFrameProps) {
  const { secret, isGivenUp, renew } = usePageLife(onError);
  if (isGivenUp) return null;

  const script = `${frameScript(window.location.origin)}\n${injectedScript}`;
  const page = needs ? guardPage(html, { nonce: secret, needs, script }) : addScript(html, script);
  return (
    <View style={[styles.container, style ?? styles.fill]} testID={testID}>
      {/* A new page in the old frame would be one more step for the browser's back button. */}
      <Frame {...frame} isOwn={!!needs} key={secret + page} onLost={renew} page={page} />
    </View>
  );
}

type FrameProps = Pick<
  PageFrameProps,
  'ref' | 'onText' | 'onLink' | 'onCover' | 'onLoadEnd' | 'scrollEnabled' | 'title' | 'focusable'
> & {
  page: string;
  /** It comes with the app, not from the web. */
  isOwn: boolean;
  /** Called once, when the frame no longer holds the page. */
  onLost: () => void;
};

/** A frame for the life of one document. */
function Frame({
  ref,
  page,
  isOwn,
  onText,
  onLink,
  onCover,
  onLoadEnd,
  onLost,
  scrollEnabled,
  title,
  focusable = true,
}: FrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const port = useRef<MessagePort>(null);
  const hasLoaded = useRef(false);
  const isLost = useRef(false);

  const lose = () => {
    if (isLost.current) return;
    isLost.current = true;
    port.current?.close();
    onCover?.(false);
    onLost();
  };

  const handleMessage = useEffectEvent(({ kind, text }: BridgeMessage) => {
    if (kind === 'text') onText(text);
    if (kind === 'link') onLink(text);
    if (kind === 'covered' || kind === 'uncovered') onCover?.(kind === 'covered');
    if (kind === 'loaded') onLoadEnd?.();
    if (kind === 'left') lose();
    if (kind === 'escape') {
      document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
    }
  });

  useLayoutEffect(() => {
    // The bridge is the first script of the document, so the first port from this frame is its own.
    const takePort = ({ source, ports: [offered] }: MessageEvent) => {
      if (!offered || !source || source !== frame.current?.contentWindow) return;
      window.removeEventListener('message', takePort);
      port.current = offered;
      offered.addEventListener('message', ({ data }) => handleMessage(data));
      offered.start();
    };
    window.addEventListener('message', takePort);
    return () => {
      window.removeEventListener('message', takePort);
      port.current?.close();
    };
  }, []);

  useImperativeHandle(ref, () => ({
    call: (name, values) => port.current?.postMessage({ name, values: values.map(toCallValue) }),
  }));

  return (
    <iframe
      ref={frame}
      srcDoc={page}
      title={title}
      tabIndex={focusable ? undefined : -1}
      sandbox="allow-scripts"
      allow="autoplay; fullscreen"
      scrolling={scrollEnabled ? 'auto' : 'no'}
      style={isOwn ? ownFrameStyle : frameStyle}
      onLoad={() => {
        if (hasLoaded.current) lose();
        hasLoaded.current = true;
      }}
    />
  );
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  fill: { flex: 1 },
});

export const frameStyle: CSSProperties = {
  position: 'absolute',
  width: '100%',
  height: '100%',
  border: 0,
};

/**
 * A frame is see-through only while its colour scheme is that of its page. The app's own pages name
 * none, which makes them light ones; in a dark browser each would begin with a white flash.
 */
const ownFrameStyle: CSSProperties = { ...frameStyle, colorScheme: 'light' };
