import { Asset } from 'expo-asset';
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';
import { readFile } from './files';
import { openPageLink } from './pageLinks';
import { addScript } from './pageDocument';

/** The functions that a page offers on its window. */
export type PageFunctions = Record<string, (...values: never[]) => void>;

export interface LocalPageHandle<Functions extends PageFunctions = PageFunctions> {
  /** Calls a function of the page; a call before the page has loaded is lost. */
  call<Name extends keyof Functions & string>(
    name: Name,
    ...values: Parameters<Functions[Name]>
  ): void;
}

/** A page made from `pages/` (import its HTML file), or the whole text of a page. */
export type PageSource = number | { html: string };

export interface LocalPageProps<Functions extends PageFunctions, Message> {
  ref?: Ref<LocalPageHandle<Functions>>;
  source: PageSource;
  /** Script text that runs before the page's own scripts. A new text loads the page anew. */
  injectedScript?: string;
  /** Called with each JSON value that the page posts. */
  onMessage?: (message: Message) => void;
  /** Called each time the page has loaded. */
  onLoadEnd?: () => void;
  /** Called when the page cannot be shown. */
  onError?: (error: Error) => void;
  /** Whether the page may scroll as a whole; off unless asked for. */
  scrollEnabled?: boolean;
  /** What a screen reader calls the page. */
  title?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

const pageTexts = new Map<number, string>();

async function readPage(source: PageSource): Promise<string> {
  if (typeof source === 'object') return source.html;
  const known = pageTexts.get(source);
  if (known !== undefined) return known;
  const { localUri } = await Asset.fromModule(source).downloadAsync();
  if (!localUri) throw new Error('The page is missing from the app.');
  const text = await readFile(decodeURI(localUri.replace(/^file:\/\//, '')));
  pageTexts.set(source, text);
  return text;
}

/**
 * Shows a page that the app brings along. The page runs apart from the app: it cannot read what the
 * app stores, it hears only `call`, and says only what it posts. Its links open outside.
 */
export function LocalPage<Functions extends PageFunctions = PageFunctions, Message = unknown>({
  ref,
  source,
  injectedScript = '',
  onMessage,
  onLoadEnd,
  onError,
  scrollEnabled = false,
  title,
  testID,
  style,
}: LocalPageProps<Functions, Message>) {
  const view = useRef<WebView>(null);
  const [text, setText] = useState<string>();
  const html = typeof source === 'object' ? source.html : undefined;

  useImperativeHandle(ref, () => ({
    call(name, ...values) {
      const list = values.map((value) => JSON.stringify(value) ?? 'undefined').join(', ');
      view.current?.injectJavaScript(`window.${name}(${list});true;`);
    },
  }));

  useEffect(() => {
    let isCurrent = true;
    readPage(source).then(
      (page) => isCurrent && setText(page),
      (error: Error) => isCurrent && onError?.(error),
    );
    return () => {
      isCurrent = false;
    };
    // eslint-disable-next-line react/exhaustive-deps
  }, [typeof source === 'object' ? html : source]);

  if (text === undefined) return null;
  return (
    <WebView
      ref={view}
      source={{ html: addScript(text, injectedScript) }}
      originWhitelist={['*']}
      style={[{ backgroundColor: 'transparent' }, style]}
      testID={testID}
      accessibilityLabel={title}
      onMessage={({ nativeEvent }) => onMessage?.(JSON.parse(nativeEvent.data) as Message)}
      onLoadEnd={onLoadEnd}
      onError={({ nativeEvent }) => onError?.(new Error(nativeEvent.description))}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (!isTopFrame || /^(about|data):/.test(url)) return true;
        openPageLink(url);
        return false;
      }}
      onOpenWindow={({ nativeEvent }) => openPageLink(nativeEvent.targetUrl)}
      scrollEnabled={scrollEnabled}
      bounces={false}
      overScrollMode="never"
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      textZoom={100}
      androidLayerType="hardware"
      webviewDebuggingEnabled={false}
    />
  );
}
