import { useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { WebView } from 'react-native-webview';

import { isScreenReaderEnabled } from '../accessibility/screenReader';
import { openPageLink } from './pageLinks';
import { usePageLife } from './usePageLife';
import { isWebAddress } from './webAddress';

export type RemotePageProps = {
  /** An http(s) address. */
  uri: string;
  /** Script text that runs before the content of each page, where the platform allows it. */
  injectedScript?: string;
  /** Called with the text of each message that the page posts, and that page's address. */
  onMessage?: (text: string, url: string) => void;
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

/** How long after a touch a new page still counts as opened by it. */
const TAP_TIME = 1500;

/** Shows a page of the web. Of other apps it can open mail and telephone, after a tap. */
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
  const touchedAt = useRef(0);
  if (isGivenUp) return null;

  const handOver = async (url: string) => {
    const wasTapped = Date.now() - touchedAt.current < TAP_TIME;
    touchedAt.current = 0;
    // A screen reader follows a link without a touch.
    if (wasTapped || (await isScreenReaderEnabled())) openPageLink(url);
  };

  const mayLoad = (url: string) => {
    if (isWebAddress(url) || url.startsWith('about:')) return true;
    void handOver(url);
    return false;
  };

  return (
    <View
      onTouchStart={() => {
        touchedAt.current = Date.now();
      }}
      style={[styles.container, style ?? styles.fill]}
      testID={testID}
    >
      <WebView
        key={secret}
        source={{ uri }}
        // The web view would hand what is not on this list to other apps, without a tap.
        originWhitelist={['*']}
        onShouldStartLoadWithRequest={({ url }) => mayLoad(url)}
        injectedJavaScriptBeforeContentLoaded={injectedScript}
        onMessage={({ nativeEvent }) => onMessage?.(nativeEvent.data, nativeEvent.url)}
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
