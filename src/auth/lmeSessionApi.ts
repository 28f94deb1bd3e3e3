import { configService } from '@/config/configService';
import { plainApiClient } from '@/services/http/plainApiClient';
import { readAnswer, record, required, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

type Holder = { token: string | undefined };
type Session = Holder & { sessionID: string | null | undefined };

const getUrl = (path = '') => `${configService.getEnv().Tavrin}/heards/v1/session${path}`;

const getConfig = ({ token }: Holder) => ({
  headers: { appKey: 'realtime', Authorization: `Bearer ${token}`, AuthType: '2.0' },
});

const sessionShape = record<{ SessionID: string }>({ SessionID: required(text) });

/** Requests for the single session of a user who may only be signed in on one device. */
export const lmeSessionApi = {
  async createLogin(holder: Holder): Promise<{ SessionID: string }> {
    const { data } = await plainApiClient.post(getUrl(), undefined, getConfig(holder));
    return readAnswer(sessionShape, data);
  },

  /** Takes the session over from another device. */
  async createForceLogin(holder: Holder): Promise<{ SessionID: string }> {
    const url = getUrl('?forceOverwrite=true');
    const { data } = await plainApiClient.post(url, undefined, getConfig(holder));
    return readAnswer(sessionShape, data);
  },

  async validateSession({ sessionID, ...holder }: Session): Promise<void> {
    await plainApiClient.get(
      getUrl(`/validate/${toSegment(sessionID ?? 'null')}`),
      getConfig(holder),
    );
  },

  async updateSession({ sessionID, ...holder }: Session): Promise<void> {
    await plainApiClient.put(
      getUrl(`/${toSegment(sessionID ?? 'null')}`),
      undefined,
      getConfig(holder),
    );
  },

  async deleteSession({ sessionID, ...holder }: Session): Promise<void> {
    await plainApiClient.delete(getUrl(`/${toSegment(sessionID ?? 'null')}`), getConfig(holder));
  },
};
