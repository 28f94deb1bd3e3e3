import { useSyncExternalStore } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { ActionButtonType, ActionButtonUse } from '@/components/buttons/actionButtonTypes';
import { BottomSheet } from '@/components/sheets/BottomSheet';
import { eventBus } from '@/hub/eventBus';
import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { OverlayInputs } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { getChatDisclaimerAcceptance, getChatSector } from '@/store/menu/selectors';
import { setChatData } from '@/store/menu/slice';

import { VaveZEWebView } from './chat/VaveZEWebView';
import { ChatSectors } from './start/ChatSectors';
import { Disclaimer } from './start/Disclaimer';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.VaveZESheet]:
      | {
          /** The key of the route over which the chat lies. Meanwhile others lie over the chat. */
          ground?: string;
        }
      | undefined;
  }
}

const noChat = {
  disclaimerAcceptance: false,
  chatContentTypes: [],
  sector: undefined,
  conversation: undefined,
  question: undefined,
};

/**
 * The chat in its three steps: the disclaimer, the choice of a sector, the conversation. This lasts
 * until the user ends it, whatever is opened meanwhile.
 */
export function VaveZESheet({
  ground,
  visible,
  onDismiss,
  multiOverlay,
}: OverlayInputs<typeof Overlays.VaveZESheet>) {
  const dispatch = useDispatch();
  const isAccepted = useSelector(getChatDisclaimerAcceptance);
  const sector = useSelector(getChatSector);
  const isCovered = useSyncExternalStore(
    eventBus.subscribeNavStateChange,
    () => ground !== undefined && ground !== NavigationService.getCurrentRoute()?.key,
  );

  const endChat = () => {
    onDismiss();
    dispatch(setChatData(noChat));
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
    if (sector) return <VaveZEWebView sector={sector} />;
    if (!isAccepted) return <Disclaimer />;
    return <ChatSectors onChoose={(chosen) => dispatch(setChatData({ sector: chosen }))} />;
  };

  if (isCovered) return null;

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
