import {
  type CSSProperties,
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
} from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { type FrameCall, type FrameMessage, frameScript } from './frameScript';
import { addScript } from './pageDocument';

export type PageFrameHandle = {
  call(name: string, values: unknown[]): void;
};

type PageFrameProps = {
  ref?: Ref<PageFrameHandle>;
  html: string;
  injectedScript?: string;
  onText: (text: string) => void;
  onLink: (url: string) => void;
  onLoadEnd?: () => void;
  scrollEnabled?: boolean;
  title?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/** Browser frame around a page that the app has as text. The page gets no origin and no storage. */
export function PageFrame({
  ref,
  html,
  injectedScript = '',
  onText,
  onLink,
  onLoadEnd,
  scrollEnabled = false,
  title,
  testID,
  style,
}: PageFrameProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const scripts = `${frameScript(window.location.origin)}\n${injectedScript}`;
  const page = addScript(html, scripts);

  const handleMessage = useEffectEvent(({ source, data }: MessageEvent<FrameMessage>) => {
    // Any window can post to this one; only the page in this very frame is heard.
    if (!source || source !== frame.current?.contentWindow) return;
    if ('text' in data) onText(data.text);
    else if ('link' in data) onLink(data.link);
    else document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', cancelable: true }));
  });

  useEffect(() => {
    const listener = (event: MessageEvent<FrameMessage>) => handleMessage(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);

  useImperativeHandle(ref, () => ({
    call(name, values) {
      const message: FrameCall = {
        call: name,
        values: values.map((value) => JSON.stringify(value)),
      };
      // A page without an origin can be addressed by "*" alone; nobody else is in the frame.
      frame.current?.contentWindow?.postMessage(message, '*');
    },
  }));

  return (
    <View style={[styles.container, style ?? styles.fill]} testID={testID}>
      <iframe
        ref={frame}
        // A new page in the old frame would be one more step for the browser's back button.
        key={page}
        srcDoc={page}
        title={title}
        sandbox="allow-scripts"
        allow="autoplay; fullscreen"
        scrolling={scrollEnabled ? 'auto' : 'no'}
        style={frameStyle}
        onLoad={onLoadEnd}
      />
    </View>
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
  // A frame is see-through only while its colour scheme is that of its page.
  colorScheme: 'normal',
};
