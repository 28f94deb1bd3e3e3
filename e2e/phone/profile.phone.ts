import { screen } from '@testing-library/react-native/pure';
import assert from 'node:assert/strict';
import { Linking } from 'react-native';
import { WebView } from 'react-native-webview';

import { serviceAddress } from '@/platform/network/serviceAddress';

import { journey } from './harness/journey';

type PushRequest = { path: string; body: { user: string | null } };

const getWebView = () => screen.getByTestId('web-sheet-page').findByType(WebView).props;

journey(
  'the user saves a time zone, reads a web page, begins a chat and signs out',
  async (phone) => {
    const { press, see, seeNo, fire, until, getRequests } = phone;
    await press({ id: 'tab-button-menu' });
    await press({ id: /^chat-ai-menu-button/ });
    await press({ id: 'accept' });
    await press({ id: 'sector-Crude Oil Markets' });
    await see({ id: 'chat-input' });
    await press({ label: 'close dialog' });
    await press({ id: 'btn-close' });

    // Android answers so for all schemes that the build does not name.
    jest.mocked(Linking.canOpenURL).mockResolvedValue(false);
    const openURL = jest.mocked(Linking.openURL);
    await press({ id: /^support-menu-button/ });
    await press({ id: 'item-phone' });
    await until(() => openURL.mock.lastCall?.[0].startsWith('tel:'));
    await press({ label: 'back' }, -1);

    await press({ id: /^settings-menu-button/ });
    await press({ id: 'item-account' });
    await press({ id: 'item-timeZone' });
    await press({ id: 'item-a-Seoul' });
    await press({ label: 'back' }, -1);
    await see('(GMT+09:00) Seoul');
    await press({ id: 'submit-button' });
    await until(async () =>
      JSON.stringify(await getRequests(/userprofile\//)).includes('Asia/Seoul'),
    );
    await press({ label: 'back' }, -1);

    await press({ id: 'item-change-password' });
    await see({ id: 'web-sheet-page' });
    openURL.mockClear();
    const follow = (url: string) => getWebView().onShouldStartLoadWithRequest({ url });
    assert.equal(getWebView().originWhitelist.join(), '*');
    assert.deepEqual(['https://example.com', 'tel:1', 'file:///data'].map(follow), [
      true,
      false,
      false,
    ]);
    await fire({ id: 'web-sheet-page' }, 'touchStart');
    follow('otherapp://file');
    getWebView().onNavigationStateChange({ url: 'otherapp://file' });
    await fire({ id: 'web-sheet-page' }, 'touchStart');
    follow('tel:2');
    await until(() => true);
    assert.equal(openURL.mock.calls.join(), 'tel:2');

    const [report] =
      /previewDocument\?id=([\w-]+)/
        .exec(await (await fetch(`${serviceAddress()}/platform/web/index.html`)).text())
        ?.slice(1) ?? [];
    const postFileLink = (url: string, name: string) => {
      const data = JSON.stringify({
        type: 'fileLinkClick',
        payload: { name, reportId: report, mimeType: 'pdf' },
      });
      getWebView().onMessage({ nativeEvent: { url, data } });
    };
    postFileLink('https://example.com/', 'Of a stranger');
    await until(() => true);
    await seeNo('Of a stranger');
    postFileLink(`${serviceAddress()}/platform/web/index.html`, 'Of the platform');
    await see('Of the platform');
    await press({ label: 'close dialog' });

    await see({ id: 'web-sheet-page' });
    getWebView().onNavigationStateChange({ url: 'https://example.com/files/7' });
    await seeNo({ id: 'web-sheet-page' });
    assert.equal(openURL.mock.lastCall?.[0], 'https://example.com/files/7');

    await press({ id: 'item-sign-out' });
    await see({ id: 'email-input' });
    await until(
      async () => (await getRequests<PushRequest>(/push\/user/)).at(-1)?.body.user === null,
    );
  },
);
