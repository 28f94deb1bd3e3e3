import { Asset } from 'expo-asset';
import { type Ref, useImperativeHandle, useLayoutEffect, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

import { readFile, uriToPath } from '../files/files';
import { webViewScript } from './bridgeScript';
import { guardPage } from './pageDocument';
import { openPageLink } from './pageLinks';
import { readMessage, toCallValue } from './pageMessages';
import type { PageNeeds } from './pagePolicy';
import { usePageCover } from './usePageCover';
import { usePageLife } from './usePageLife';
import { type PageSource, usePageText } from './usePageText';
import { writeCall } from './webViewCalls';

/** The functions that a page offers on its window. */
export type PageFunctions = Record<string, (...values: never[]) => void>;

export type LocalPageHandle<Functions> = {
  /**
   * Calls a function of the page. Each value is a `Uint8Array` or something that JSON can write.
   * Before `onLoadEnd` the call is lost.
   */
  call<Name extends keyof Functions & string>(
    name: Name,
    ...values: Functions[Name] extends (...values: infer Values) => void ? Values : never
  ): void;
};

export type LocalPageProps<Functions, Message> = {
  ref?: Ref<LocalPageHandle<Functions>>;
  source: PageSource;
  /** Script text that runs before the page's own scripts. A new text loads the page anew. */
  injectedScript?: string;
  /** What the page may load; nothing unless named. Other needs load the page anew. */
  needs?: PageNeeds;
  /** On phones, the address that the page has for its own. In a browser its origin is "null". */
  baseUrl?: string;
  /** Called with each value that the page posts. */
  onMessage?: (message: Message) => void;
  /** Called each time the page has loaded. One that was lost comes back empty: fill it here. */
  onLoadEnd?: () => void;
  /** Called when the page cannot be shown. */
  onError?: (error: Error) => void;
  /** Called when something inside the page, such as a dialog, covers it, and when that has closed. */
  onCover?: (isCovered: boolean) => void;
  /** Whether the page as a whole may scroll. Off by default. */
  scrollEnabled?: boolean;
  /** What a screen reader calls the page. */
  title?: string;
  /** False keeps a browser's Tab key out of a page that is hidden from screen readers. */
  focusable?: boolean;
  testID?: string;
  /** Without a style the page fills its parent. */
  style?: StyleProp<ViewStyle>;
};

const BLANK = 'about:blank';

/** Web views report an address with or without its last slash. */
const toPlace = (url: string) => url.replace(/\/?(#.*)?$/, '');

const pageTexts = new Map<number, string>();

async function readPage(page: number): Promise<string> {
  const known = pageTexts.get(page);
  if (known !== undefined) return known;
  const { localUri } = await Asset.fromModule(page).downloadAsync();
  if (!localUri) throw new Error('The page is missing from the app.');
  const text = await readFile(uriToPath(localUri));
  pageTexts.set(page, text);
  return text;
}

/**
 * Shows a page that the app brings along. The page runs apart from the app: it cannot read what the
 * app stores, hears only `call`, and is heard only through `onMessage`. Its links open outside.
 */
export function LocalPage<Functions = PageFunctions, Message = unknown>({
  ref,
  source,
  injectedScript = '',
  needs = {},
  baseUrl,
  onMessage,
  onLoadEnd,
  onError,
  onCover,
  scrollEnabled = false,
  title,
  testID,
  style,
}: LocalPageProps<Functions, Message>) {
  const view = useRef<WebView>(null);
  const text = usePageText(source, readPage, onError);
  const { secret, isGivenUp, renew } = usePageLife(onError);
  const script = `${webViewScript(secret)}\n${injectedScript}`;
  const html = text === undefined ? text : guardPage(text, { nonce: secret, needs, script });

  const hasLoaded = useRef(false);
  useLayoutEffect(() => {
    hasLoaded.current = false;
  }, [html]);

  const callPage = (name: string, values: readonly unknown[]) => {
    for (const step of writeCall(secret, name, values.map(toCallValue))) {
      view.current?.injectJavaScript(step);
    }
  };
  useImperativeHandle(ref, () => ({ call: (name, ...values) => callPage(name, values) }));
  const setIsCovered = usePageCover(() => callPage('closeCover', []), onCover);

  if (html === undefined || isGivenUp) return null;

  const isOwnAddress = (url: string) =>
    [BLANK, baseUrl].some((own) => own !== undefined && toPlace(own) === toPlace(url));

  const handleMessage = (data: string) => {
    const message: Record<string, unknown> = Object(readMessage(data));
    if (message.secret !== secret) return;
    if (message.kind === 'covered' || message.kind === 'uncovered')
      setIsCovered(message.kind === 'covered');
    if (typeof message.text !== 'string') return;
    if (message.kind === 'link') openPageLink(message.text);
    const value = message.kind === 'text' ? readMessage(message.text) : undefined;
    if (value !== undefined) onMessage?.(value as Message);
  };

  const handleLoadEnd = (url: string) => {
    // Android follows an address that the app has not refused within a quarter of a second.
    if (/^https?:/i.test(url) && !isOwnAddress(url)) {
      renew();
      return;
    }
    // Moving to a place inside the page counts as a load.
    if (hasLoaded.current && url.includes('#')) return;
    hasLoaded.current = true;
    setIsCovered(false);
    onLoadEnd?.();
  };

  return (
    <View style={[styles.container, style ?? styles.fill]} testID={testID}>
      <WebView
        ref={view}
        key={secret}
        source={{ html, baseUrl }}
        // The web view would hand what is not on this list to other apps, without a tap.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url, isTopFrame }) =>
          // iOS asks for frames too; the page's policy says which it may have.
          (isTopFrame === false && Boolean(needs.frames?.length)) ||
          (isOwnAddress(url) && (!hasLoaded.current || url.includes('#')))
        }
        // Without a listener a new window would open.
        onOpenWindow={() => {}}
        onMessage={({ nativeEvent }) => handleMessage(nativeEvent.data)}
        onLoadEnd={({ nativeEvent }) => handleLoadEnd(nativeEvent.url)}
        onError={({ nativeEvent }) => onError?.(new Error(nativeEvent.description))}
        onContentProcessDidTerminate={renew}
        onRenderProcessGone={renew}
        allowsInlineMediaPlayback
        allowsFullscreenVideo
        // The preview of a link would load it inside the app.
        allowsLinkPreview={false}
        scrollEnabled={scrollEnabled}
        bounces={false}
        overScrollMode="never"
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        textZoom={100}
        androidLayerType="hardware"
        webviewDebuggingEnabled={false}
        accessibilityLabel={title}
        style={styles.page}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  fill: { flex: 1 },
  page: { backgroundColor: 'transparent' },
});
