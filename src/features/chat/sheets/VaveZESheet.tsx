import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { getChatDisclaimerAcceptance } from '@/store/menu/selectors';
import { setChatData } from '@/store/menu/slice';

import { VaveZEWebView } from './chat/VaveZEWebView';
import { ChatSectors } from './start/ChatSectors';
import { Disclaimer } from './start/Disclaimer';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.VaveZESheet]: undefined;
  }
}

/** The chat in its three steps: the disclaimer, the choice of a sector, the conversation. */
export function VaveZESheet({ visible, onDismiss, multiOverlay }: OverlayProps) {
  const dispatch = useDispatch();
  const isAccepted = useSelector(getChatDisclaimerAcceptance);
  const [sector, setSector] = useState<string>();

  const endChat = () => {
    onDismiss();
    dispatch(setChatData({ disclaimerAcceptance: false, chatContentTypes: [] }));
  };

  const askToEnd = () =>
    NavigationService.getMultiOverlayManager()?.show({
      id: Overlays.PromptDialog,
      params: {
        title: t('chat.alert.header'),
        message: t('chat.alert.message'),
        isPlain: true,
        actions: [
          {
            testId: 'btn-cancel',
            title: t('chat.alert.cancel'),
            use: ActionButtonUse.Secondary,
            type: ActionButtonType.Danger,
          },
          {
            testId: 'btn-close',
            title: t('chat.alert.close'),
            type: ActionButtonType.Danger,
            onPress: endChat,
          },
        ],
      },
    });

  const renderStep = () => {
    if (sector) return <VaveZEWebView onDismiss={() => onDismiss()} sector={sector} />;
    return isAccepted ? <ChatSectors onChoose={setSector} /> : <Disclaimer />;
  };

  return (
    <BottomSheet
      asksBeforeClosing={Boolean(sector)}
      closeBtnRight
      multiOverlay={multiOverlay}
      onDismiss={sector ? askToEnd : onDismiss}
      subTitle={t('chat.subHeader')}
      title={t('chat.header')}
      visible={visible}
    >
      {renderStep()}
    </BottomSheet>
  );
}
