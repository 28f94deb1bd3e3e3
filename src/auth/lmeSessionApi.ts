import { configService } from '@/config/configService';
import { callWithToken } from '@/services/http/callWithToken';
import { plainApiClient } from '@/services/http/plainApiClient';
import { readAnswer, record, required, text } from '@/utils/shape';
import { toSegment } from '@/utils/toSegment';

type SessionID = string | null | undefined;

const getUrl = (path = '') => `${configService.getEnv().Tavrin}/heards/v1/session${path}`;

const getConfig = (token: string) => ({
  headers: { appKey: 'realtime', Authorization: `Bearer ${token}`, AuthType: '2.0' },
});

const sessionShape = record<{ SessionID: string }>({ SessionID: required(text) });

/** Requests for the single session of a user who may only be signed in on one device. */
export const lmeSessionApi = {
  async createLogin(): Promise<{ SessionID: string }> {
    const { data } = await callWithToken((token) =>
      plainApiClient.post(getUrl(), undefined, getConfig(token)),
    );
    return readAnswer(sessionShape, data);
  },

  /** Takes the session over from another device. */
  async createForceLogin(): Promise<{ SessionID: string }> {
    const url = getUrl('?forceOverwrite=true');
    const { data } = await callWithToken((token) =>
      plainApiClient.post(url, undefined, getConfig(token)),
    );
    return readAnswer(sessionShape, data);
  },

  async validateSession(id: SessionID): Promise<void> {
    const url = getUrl(`/validate/${toSegment(id ?? 'null')}`);
    await callWithToken((token) => plainApiClient.get(url, getConfig(token)));
  },

  async updateSession(id: SessionID): Promise<void> {
    const url = getUrl(`/${toSegment(id ?? 'null')}`);
    await callWithToken((token) => plainApiClient.put(url, undefined, getConfig(token)));
  },

  /** Called after the sign-out, so it needs the old token. */
  async deleteSession({ token, id }: { token: string; id: string }): Promise<void> {
    await plainApiClient.delete(getUrl(`/${toSegment(id)}`), getConfig(token));
  },
};
