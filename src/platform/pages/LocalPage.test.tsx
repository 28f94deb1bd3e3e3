import { createContext, runInContext } from 'node:vm';

import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import { subscribeBackButton } from '../device/backButton';
import { openLink } from '../otherApps/links';
import { LocalPage, type LocalPageHandle } from './LocalPage';

/** The window of whatever document the web view holds. */
let mockWindow: Record<string, unknown>;
const mockRun = (script: string): unknown => runInContext(script, mockWindow);

jest.mock('react-native-webview', () => ({
  WebView: ({ ref, ...props }: { ref: never }) => {
    const { createElement, useImperativeHandle } = jest.requireActual('react');
    useImperativeHandle(ref, () => ({ injectJavaScript: mockRun }));
    return createElement('WebView', { ...props, testID: 'view' });
  },
}));
jest.mock('../otherApps/links', () => ({ openLink: jest.fn(async () => {}) }));
jest.mock('../device/backButton', () => ({ subscribeBackButton: jest.fn(() => jest.fn()) }));
jest.mock('../device/random', () => ({ getRandomUUID: jest.requireActual('crypto').randomUUID }));

const STRANGER = 'https://stranger.example/';
const view = () => screen.getByTestId('view').props;

function showPage() {
  const page =
    createRef<LocalPageHandle<{ take: (...values: unknown[]) => void; init: () => void }>>();
  const host = { onMessage: jest.fn(), onLoadEnd: jest.fn(), onError: jest.fn() };
  const take = jest.fn();
  const listeners: Record<string, (event: unknown) => void> = {};
  render(<LocalPage {...host} ref={page} source={{ html: '<p>Text</p>' }} />);

  const openWindow = () => {
    mockWindow = createContext({
      take,
      atob,
      addEventListener: (name: string, listener: () => void) => (listeners[name] = listener),
      ReactNativeWebView: {
        postMessage: (data: string) => view().onMessage({ nativeEvent: { data } }),
      },
    });
    mockRun('var window = globalThis');
  };
  const endLoad = (url: string) => act(() => view().onLoadEnd({ nativeEvent: { url } }));
  const load = () => {
    openWindow();
    mockRun(/<script[^>]*>(.*?)<\/script>/s.exec(view().source.html)?.[1] ?? '');
    endLoad('about:blank');
  };
  load();
  return { page, host, take, listeners, openWindow, endLoad, load };
}

beforeEach(() => jest.clearAllMocks());

test('values and many bytes reach the page, and its readable messages reach the app', () => {
  const { page, host, take } = showPage();
  const bytes = Uint8Array.from({ length: 1_200_001 }, (_, index) => index % 251);
  page.current?.call('take', '</script>"', bytes, undefined, null, { list: [1] });
  const [text, received, ...others] = take.mock.calls[0];
  expect([text, ...others]).toEqual(['</script>"', undefined, null, { list: [1] }]);
  expect(Buffer.compare(received, bytes)).toBe(0);

  mockRun(`['{', 'null', '{"a":1}'].forEach(appBridge.post)`);
  mockRun(`['{', 'null', '1'].forEach(ReactNativeWebView.postMessage)`);
  expect(host.onMessage.mock.calls).toEqual([[{ a: 1 }]]);
});

test('a call is lost on a page that still loads or waits, and fails on one that lacks the function', () => {
  const { page } = showPage();
  mockRun(`delete window.take; var document = { readyState: 'loading' }`);
  page.current?.call('take', 1);
  mockRun(`document.readyState = 'complete'; window.init = () => {}`);
  page.current?.call('take', 1);
  page.current?.call('init');
  expect(() => page.current?.call('take', 1)).toThrow('not a function');
});

test('the back button is the page’s while something lies over it', () => {
  showPage();
  const closeCover = jest.fn();
  mockWindow.closeCover = closeCover;
  const subscribe = jest.mocked(subscribeBackButton);
  expect(subscribe).not.toHaveBeenCalled();

  act(() => void mockRun('appBridge.cover(true)'));
  expect(subscribe.mock.calls[0]?.[0]()).toBe(true);
  expect(closeCover).toHaveBeenCalledTimes(1);

  act(() => void mockRun('appBridge.cover(false)'));
  expect(subscribe.mock.results[0]?.value).toHaveBeenCalledTimes(1);
});

test('an address opens by a tap alone, and never inside the web view', () => {
  const { listeners } = showPage();
  for (const url of ['tel:123', STRANGER, 'data:text/html,a', 'about:blank']) {
    expect(view().onShouldStartLoadWithRequest({ url, isTopFrame: false })).toBe(false);
    view().onOpenWindow({ nativeEvent: { targetUrl: url } });
  }
  const link = { matches: () => true, href: 'tel:123', getAttribute: () => 'tel:123' };
  const click = { composedPath: () => [link], preventDefault: () => {} };
  listeners.click?.({ ...click, isTrusted: false });
  expect(openLink).not.toHaveBeenCalled();

  listeners.click?.({ ...click, isTrusted: true });
  expect(jest.mocked(openLink).mock.calls).toEqual([['tel:123']]);
});

test('a foreign page in the web view can neither send nor receive messages, and is replaced', () => {
  const { page, host, take, openWindow, endLoad } = showPage();
  const first = screen.getByTestId('view');
  openWindow();
  mockRun(`window.appBridge = { secret: '', callWithHeld: take, startBytes: take, addBytes: take };
    for (const kind of ['text', 'link']) {
      ReactNativeWebView.postMessage(JSON.stringify({ kind, text: kind === 'text' ? '1' : 'tel:1' }));
    }`);
  page.current?.call('take', 'token', new Uint8Array(1));
  endLoad(STRANGER);

  for (const spy of [take, host.onMessage, openLink]) expect(spy).not.toHaveBeenCalled();
  expect(host.onLoadEnd).toHaveBeenCalledTimes(1);
  expect(screen.getByTestId('view') === first).toBe(false);
});

test.each(['onContentProcessDidTerminate', 'onRenderProcessGone'])(
  'after %s the page is built anew, but not without end',
  (event) => {
    const { page, host, take, load } = showPage();
    const first = screen.getByTestId('view');
    act(() => view()[event]());
    expect(screen.getByTestId('view') === first).toBe(false);
    expect(view().onShouldStartLoadWithRequest({ url: 'about:blank' })).toBe(true);
    load();
    page.current?.call('take', 1);
    expect(host.onLoadEnd).toHaveBeenCalledTimes(2);
    expect(take).toHaveBeenCalledWith(1);

    for (let loss = 0; loss < 3; loss += 1) act(() => view()[event]());
    expect(screen.queryByTestId('view')).toBeNull();
    expect(host.onError).toHaveBeenCalledTimes(1);
  },
);
