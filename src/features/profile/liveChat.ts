import { configService } from '@/config/configService';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { appVersion, buildNumber, isIOS } from '@/platform/device/device';
import { liveChatClient } from '@/platform/vendors/liveChatClient';
import type { UserProfile } from '@/store/user/types';

type Visitor = Pick<UserProfile, 'firstName' | 'lastName' | 'email'> & { isTablet: boolean };

/** The data for the agent, and the fields by which the support desk finds the user's record. */
function listFields({ firstName, lastName, email, isTablet }: Visitor) {
  const device = `${isIOS ? 'IOS' : 'Android'} ${isTablet ? 'Tablet' : 'Mobile'}`;
  return [
    ['first_name', 'First Name', firstName ?? '', 'User_First_Name__c'],
    ['last_name', 'Last Name', lastName ?? '', 'User_Last_Name__c'],
    ['email', 'Email', email ?? '', 'User_Email__c'],
    ['location', 'Source URL', `${device} ver. ${appVersion} (${buildNumber})`, 'Chat_Location__c'],
  ].map(([name, label, value, transcriptField]) => ({
    label,
    value,
    transcriptField,
    preChatKey: `pre_chat_${name}_key`,
    entityKey: `entity_field_${name}_key`,
  }));
}

const showFailure = () =>
  NavigationService.getNotificationManager()?.show({ message: t('support.chatError') });

export const liveChat = {
  /** Opens a chat with the support desk, where the environment has one. */
  start(visitor: Visitor) {
    const desk = configService.getEnv().live_chat;
    if (!desk) return;

    const fields = listFields(visitor);
    for (const { label, preChatKey, entityKey } of fields) {
      liveChatClient.addEntityField(label, false, true, false, preChatKey, entityKey);
    }
    liveChatClient.addEntity(
      'Contact',
      'ContactId',
      true,
      fields.map(({ entityKey }) => entityKey),
    );
    for (const { label, value, transcriptField, preChatKey } of fields) {
      liveChatClient.addPreChatField(label, value, true, [transcriptField], preChatKey);
    }
    const name = `${visitor.firstName ?? ''} ${visitor.lastName ?? ''}`;
    liveChatClient.configure(desk.orgId, desk.buttonId, desk.deploymentId, desk.liveAgentPod, name);
    liveChatClient.open(showFailure, () => {});
  },
};
