import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { serviceAddress } from '../network/serviceAddress';
import { frameStyle, PageFrame } from './PageFrame';
import { openPageLink } from './pageLinks';
import type { RemotePageProps } from './RemotePage';
import { getWebOrigin } from './webAddress';

/**
 * Pages of the app's own service expect storage and cookies. In a frame without an origin they get
 * some that end with the page: the app's own stay out of their reach.
 */
const pageMemoryScript = `(() => {
  const makeStorage = () => {
    const values = new Map();
    return {
      getItem: (key) => values.get(String(key)) ?? null,
      setItem: (key, value) => void values.set(String(key), String(value)),
      removeItem: (key) => void values.delete(String(key)),
      clear: () => values.clear(),
      key: (index) => [...values.keys()][index] ?? null,
      get length() { return values.size; },
    };
  };
  Object.defineProperty(window, 'localStorage', { value: makeStorage() });
  Object.defineProperty(window, 'sessionStorage', { value: makeStorage() });
  const cookies = new Map();
  Object.defineProperty(document, 'cookie', {
    get: () => [...cookies].map((cookie) => cookie.join('=')).join('; '),
    set: (text) => {
      const [name, ...value] = text.split(';')[0].split('=');
      cookies.set(name.trim(), value.join('='));
    },
  });
})();`;

/** Web pages post their messages as in a phone's web view. */
const postScript = 'window.ReactNativeWebView = { postMessage: appBridge.post };';

/** A page that is loaded as text does not know its own address, and reads the part after "#". */
const placeScript = (hash: string) => (hash ? `location.hash = ${JSON.stringify(hash)};` : '');

/**
 * In development the app and its service have each an origin, and a foreign frame could reach both.
 */
const isOwnPage = (url: string) =>
  [new URL(serviceAddress()).origin, window.location.origin].includes(new URL(url).origin);

/** The address without the part from "#" on, and that part. */
function splitHash(url: string): [string, string] {
  const { href, hash } = new URL(url);
  return [href.slice(0, href.length - hash.length), hash];
}

/** Shows a page of the web. A browser shows it only when the page allows to be framed. */
export function RemotePage(props: RemotePageProps) {
  const [{ uri, url }, setPlace] = useState({ uri: props.uri, url: props.uri });
  // A new address from the owner wins over the page that the user has reached through links.
  if (uri !== props.uri) setPlace({ uri: props.uri, url: props.uri });

  const navigate = (next: string) => {
    if (getWebOrigin(next)) setPlace({ uri: props.uri, url: next });
    else openPageLink(next);
  };

  const Page = isOwnPage(url) ? OwnPage : ForeignPage;
  return <Page {...props} key={url} uri={url} onLink={navigate} />;
}

type PageProps = RemotePageProps & {
  onLink: (url: string) => void;
};

function OwnPage({ uri, injectedScript = '', onMessage, onLink, ...props }: PageProps) {
  const [html, setHtml] = useState<string>();
  // As on phones, a new text counts from the next page on.
  const [script] = useState(injectedScript);
  const [address, hash] = splitHash(uri);

  const start = useEffectEvent(() => {
    props.onNavigate?.(uri);
    props.onLoadStart?.();
  });
  const reportError = useEffectEvent((error: Error) => props.onError?.(error));

  useEffect(() => {
    const controller = new AbortController();
    start();
    fetch(address, { signal: controller.signal })
      .then((response) => response.text())
      .then(setHtml, (error: Error) => {
        if (!controller.signal.aborted) reportError(error);
      });
    return () => controller.abort();
  }, [address]);

  if (html === undefined) return null;
  return (
    <PageFrame
      html={`<base href="${address.replaceAll('"', '%22')}">${html}`}
      injectedScript={[placeScript(hash), pageMemoryScript, postScript, script].join('\n')}
      onText={(text) => onMessage?.(text, uri)}
      onLink={onLink}
      onLoadEnd={() => {
        props.onLoadProgress?.(1);
        props.onLoadEnd?.();
      }}
      onError={props.onError}
      scrollEnabled
      title={props.title}
      testID={props.testID}
      style={props.style}
    />
  );
}

function ForeignPage({ uri, title, testID, style, ...props }: PageProps) {
  const start = useEffectEvent(() => {
    props.onNavigate?.(uri);
    props.onLoadStart?.();
  });
  useEffect(() => start(), []);

  return (
    <View style={[styles.container, style ?? styles.fill]} testID={testID}>
      <iframe
        src={uri}
        title={title}
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups allow-popups-to-escape-sandbox"
        allow="autoplay; fullscreen"
        style={frameStyle}
        onLoad={() => {
          props.onLoadProgress?.(1);
          props.onLoadEnd?.();
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  fill: { flex: 1 },
});
