import { NativeModules } from 'react-native';

export type GuidanceKeys = {
  appId: string;
  appSecret: string;
};

type GuidanceModule = {
  start(appId: string, appSecret: string): void;
};

const { GuidanceAgent }: { GuidanceAgent?: GuidanceModule } = NativeModules;

/** In-app guidance; it stays quiet in builds without its native part. */
export const guidanceAgent = {
  async start({ appId, appSecret }: GuidanceKeys): Promise<void> {
    GuidanceAgent?.start(appId, appSecret);
  },
};
