import { useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { WebPage } from '@/components/screen/WebPage';
import { configService } from '@/config/configService';
import { showManageAlert } from '@/features/alerts/manageAlert';
import { decode, textAfter } from '@/features/commodityMenu/urlText';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { openLink } from '@/platform/otherApps/links';
import { readMessage } from '@/platform/pages/pageMessages';
import { getWebOrigin, isWebAddress } from '@/platform/pages/webAddress';
import { getStringValue } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { setValue } from '@/store/settings/slice';
import { getToken, isChinaUser, isLoggedIn } from '@/store/user/selectors';
import { dayjs } from '@/utils/dayjs';

import {
  CHANGE_PASSWORD_CLICK,
  COOKIE_ACCEPTED_MESSAGE,
  FILE_LINK_CLICK,
  messageShape,
  REPORT_ALERT,
} from '../messages';
import { buildPageScript } from '../pageScript';

/** Addresses with this path are downloads, which the system handles better. */
const FILE_PATH = '/file';

const getConsentDate = getStringValue(SettingsKeys.acceptCookieDate);

type WebViewSheetContentProps = { uri: string; title: string; onClose: () => void };

/** The page in the web sheet, and the app's reactions to its events. */
export function WebViewSheetContent({ uri, title, onClose }: WebViewSheetContentProps) {
  const dispatch = useDispatch();
  const isSignedIn = useSelector(isLoggedIn);
  const platformOrigin = getWebOrigin(configService.getEnv().Platform);
  const script = buildPageScript({
    platformOrigin,
    identity: {
      authorizeUrl: configService.get('url_authorize'),
      userinfoUrl: configService.get('url_user_info'),
      issuer: configService.get('url_issuer'),
    },
    // After a sign-out the record of the last user is still there.
    isChinaUser: useSelector(isChinaUser) && isSignedIn,
    token: useSelector(getToken),
    consentDate: useSelector(getConsentDate),
  });
  const isLeaving = useRef(false);

  const handleMessage = (text: string, sender: string) => {
    const { type, payload, href = '' } = messageShape.read(readMessage(text)) ?? {};
    if (type === COOKIE_ACCEPTED_MESSAGE) {
      const value = dayjs.utc().format('YYYY-MM-DD[T]HH:mm:ss[Z]');
      dispatch(setValue({ key: SettingsKeys.acceptCookieDate, value }));
    }
    if (!isSignedIn) return;
    if (type === CHANGE_PASSWORD_CLICK) {
      onClose();
      NavigationService.navigate(MAIN_ROUTES.ChangePassword);
    }

    // The actions below use the user's token, so no other site may trigger them.
    if (!platformOrigin || getWebOrigin(sender) !== platformOrigin) return;
    if (type === REPORT_ALERT) {
      const reportName = decode(textAfter(href, '=') ?? href);
      showManageAlert({ type: 'reports', reportName, showManageAllButton: false });
    }
    if (type === FILE_LINK_CLICK && payload) {
      const { name: title, reportId: id, mimeType, keyFileFormat, keyFileVersion } = payload;
      NavigationService.getOverlayManager()?.show({
        id: Overlays.DocumentViewer,
        params: { title, id, mimeType, keyFileFormat, keyFileVersion },
      });
    }
  };

  const handleNavigate = (url: string) => {
    // A web view reports one address several times.
    if (isLeaving.current || !isWebAddress(url) || !url.includes(FILE_PATH)) return;
    isLeaving.current = true;
    openLink(url).then(onClose, onClose);
  };

  return (
    <WebPage
      incognito
      injectedScript={script}
      onMessage={handleMessage}
      onNavigate={handleNavigate}
      shownFrom={0.2}
      testID="web-sheet-page"
      title={title}
      uri={uri}
    />
  );
}
