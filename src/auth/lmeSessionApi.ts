import { configService } from '@/config/configService';
import { plainApiClient } from '@/services/http/plainApiClient';

type Holder = { token: string | undefined };
type Session = Holder & { sessionID: string | null | undefined };

const getUrl = (path = '') => `${configService.getEnv().Tavrin}/heards/v1/session${path}`;

const getConfig = ({ token }: Holder) => ({
  headers: { appKey: 'realtime', Authorization: `Bearer ${token}`, AuthType: '2.0' },
});

/** The one session that the service keeps for a user who may be signed in on one device only. */
export const lmeSessionApi = {
  async createLogin(holder: Holder): Promise<{ SessionID: string }> {
    const { data } = await plainApiClient.post(getUrl(), undefined, getConfig(holder));
    return data;
  },

  /** Takes the session over from another device. */
  async createForceLogin(holder: Holder): Promise<{ SessionID: string }> {
    const url = getUrl('?forceOverwrite=true');
    const { data } = await plainApiClient.post(url, undefined, getConfig(holder));
    return data;
  },

  async validateSession({ sessionID, ...holder }: Session): Promise<void> {
    await plainApiClient.get(getUrl(`/validate/${sessionID ?? null}`), getConfig(holder));
  },

  async updateSession({ sessionID, ...holder }: Session): Promise<void> {
    await plainApiClient.put(getUrl(`/${sessionID ?? null}`), undefined, getConfig(holder));
  },

  async deleteSession({ sessionID, ...holder }: Session): Promise<void> {
    await plainApiClient.delete(getUrl(`/${sessionID ?? null}`), getConfig(holder));
  },
};
