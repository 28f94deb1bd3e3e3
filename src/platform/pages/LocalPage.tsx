import { Asset } from 'expo-asset';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

import { readFile, uriToPath } from '../files/files';
import { addScript } from './pageDocument';
import { openPageLink } from './pageLinks';
import { type PageSource, usePageText } from './usePageText';

/** The functions that a page offers on its window. */
export type PageFunctions = Record<string, (...values: never[]) => void>;

export type LocalPageHandle<Functions> = {
  /** Calls a function of the page with values that JSON can write. Before `onLoadEnd` it is lost. */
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
  /** Called with each value that the page posts. */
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
  /** Without a style the page fills its parent. */
  style?: StyleProp<ViewStyle>;
};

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
  onMessage,
  onLoadEnd,
  onError,
  scrollEnabled = false,
  title,
  testID,
  style,
}: LocalPageProps<Functions, Message>) {
  const view = useRef<WebView>(null);
  const text = usePageText(source, readPage, onError);

  useImperativeHandle(ref, () => ({
    call(name, ...values) {
      const list = values.map((value) => JSON.stringify(value) ?? 'undefined').join(', ');
      view.current?.injectJavaScript(`window.${name}(${list});true;`);
    },
  }));

  if (text === undefined) return null;
  return (
    <View style={[styles.container, style ?? styles.fill]} testID={testID}>
      <WebView
        ref={view}
        source={{ html: addScript(text, injectedScript) }}
        // Nothing is opened behind our back: every address goes through the rule below.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
          if (isTopFrame === false || /^(about|data):/.test(url)) return true;
          openPageLink(url);
          return false;
        }}
        onOpenWindow={({ nativeEvent }) => openPageLink(nativeEvent.targetUrl)}
        onMessage={({ nativeEvent }) => onMessage?.(JSON.parse(nativeEvent.data))}
        onLoadEnd={onLoadEnd}
        onError={({ nativeEvent }) => onError?.(new Error(nativeEvent.description))}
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
