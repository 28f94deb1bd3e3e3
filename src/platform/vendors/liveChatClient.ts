import { NativeModules } from 'react-native';

export type LiveChatClient = {
  /** Maps a pre-chat field onto a field of the record that the support desk looks up. */
  addEntityField(
    objectFieldName: string,
    doCreate: boolean,
    doFind: boolean,
    isExactMatch: boolean,
    preChatKey: string,
    key: string,
  ): void;
  addEntity(
    objectType: string,
    transcriptField: string,
    showOnCreate: boolean,
    fieldKeys: string[],
  ): void;
  addPreChatField(
    agentLabel: string,
    value: string,
    isShownToAgent: boolean,
    transcriptFields: string[],
    key: string,
  ): void;
  configure(
    orgId: string,
    buttonId: string,
    deploymentId: string,
    liveAgentPod: string,
    visitorName: string,
  ): void;
  /** From here on the client draws the chat itself. */
  open(onError: () => void, onSuccess: () => void): void;
};

const { LiveChat }: { LiveChat?: LiveChatClient } = NativeModules;

/** The support desk's chat; in a browser and in builds without its native part it fails to open. */
export const liveChatClient: LiveChatClient = LiveChat ?? {
  addEntityField() {},
  addEntity() {},
  addPreChatField() {},
  configure() {},
  open: (onError) => onError(),
};
