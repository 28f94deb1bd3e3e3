import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

import { usePageLife } from './usePageLife';

export type RemotePageProps = {
  /** An http(s) address. */
  uri: string;
  /** Script text that runs before the content of each page, where the platform allows it. */
  injectedScript?: string;
  /** Called with the text of each message that the page posts. */
  onMessage?: (text: string) => void;
  /** Called with the new address whenever the page moves on. */
  onNavigate?: (url: string) => void;
  onLoadStart?: () => void;
  /** Called with a share between 0 and 1. */
  onLoadProgress?: (progress: number) => void;
  onLoadEnd?: () => void;
  onError?: (error: Error) => void;
  /** Whether cookies and stored values of the page go when it closes. */
  incognito?: boolean;
  /** What a screen reader calls the page. */
  title?: string;
  testID?: string;
  /** Without a style the page fills its parent. */
  style?: StyleProp<ViewStyle>;
};

/** Shows a page of the web. */
export function RemotePage({
  uri,
  injectedScript,
  onMessage,
  onNavigate,
  onLoadStart,
  onLoadProgress,
  onLoadEnd,
  onError,
  incognito = false,
  title,
  testID,
  style,
}: RemotePageProps) {
  const { secret, isGivenUp, renew } = usePageLife(onError);
  if (isGivenUp) return null;

  return (
    <View style={[styles.container, style ?? styles.fill]} testID={testID}>
      <WebView
        key={secret}
        source={{ uri }}
        originWhitelist={['http://*', 'https://*', 'about:*']}
        injectedJavaScriptBeforeContentLoaded={injectedScript}
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data)}
        onNavigationStateChange={({ url }) => onNavigate?.(url)}
        onLoadStart={onLoadStart}
        onLoadProgress={({ nativeEvent }) => onLoadProgress?.(nativeEvent.progress)}
        onLoadEnd={onLoadEnd}
        onError={({ nativeEvent }) => onError?.(new Error(nativeEvent.description))}
        onContentProcessDidTerminate={renew}
        onRenderProcessGone={renew}
        allowsInlineMediaPlayback
        allowsFullscreenVideo
        incognito={incognito}
        sharedCookiesEnabled={!incognito}
        thirdPartyCookiesEnabled
        javaScriptCanOpenWindowsAutomatically={false}
        webviewDebuggingEnabled={false}
        accessibilityLabel={title}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  fill: { flex: 1 },
});
